using Halvane.Game.Battle;

namespace Halvane.Game;

// The start of a battle. All of it is settled on the device.
public sealed partial class WebserviceHelper
{
    public const string StoryGameId = "StoryMode";

    /// <summary>Starts a run in the league.</summary>
    public void StartGame(string featuredMonsterId, Answered<WSStartGameResponse>? onFinished)
    {
        var player = DataManager.Instance.playerData;
        PayForBattle(GameInformation.instance.endlessModeInfo.energyCost, GameSetting.GamePlayMode.Endless);
        onFinished?.Invoke(true, null, new() { gameId = $"{GameSetting.gamePlayMode}", gold = player.gold, staminaInfo = player.staminaInfo });
    }

    /// <summary>Starts the selected stage of the story. It may lend a ship.</summary>
    public void StartGameStoryMode(int currentMap, bool needGetFriendList, Answered<WSStartGameStoryModeResponse>? onFinished)
    {
        var data = DataManager.Instance;
        var map = data.storyModeData.LookUpSelectedMap();
        PayForBattle(map?.staminaCost ?? 0, GameSetting.GamePlayMode.StoryMode);
        if (map is { ShipTrialType: not IMountInfo.MountType.None })
        {
            var lent = data.mountData.CopyFromCurrentMountDetail(map.ShipTrialType, isOwned: false);
            lent.UpdateMountDetailForTrial(map.TrialMountInfo);
            data.mountData.SetCurrentMountDetail(lent);
        }
        onFinished?.Invoke(true, null, new() { gameId = StoryGameId, staminaInfo = data.playerData.staminaInfo });
    }

    /// <summary>Starts a battle that shows what a ship can do.</summary>
    public Routine DemoGameStoryMode(int currentMap, IMountInfo.MountType shipTrial, Answered<WSStartGameStoryModeResponse>? onFinished) =>
        DemoGameStoryMode(currentMap, shipTrial, default, 0, default, 0, onFinished);

    /// <summary>The same with two pets beside it.</summary>
    public async Routine DemoGameStoryMode(
        int currentMap, IMountInfo.MountType shipTrial, IPetInfo.PetType leftPet, int leftPetStar, IPetInfo.PetType rightPet, int rightPetStar,
        Answered<WSStartGameStoryModeResponse>? onFinished)
    {
        if (shipTrial != IMountInfo.MountType.None)
        {
            var data = DataManager.Instance;
            var lent = data.mountData.CopyFromCurrentMountDetail(shipTrial, isOwned: false);
            lent.WithLevelEvolution(lent.LevelEvolutionMax).WithLevel(lent.LevelMax);
            Lend(leftPet, leftPetStar, isLeft: true);
            Lend(rightPet, rightPetStar, isLeft: false);
            data.mountData.SetCurrentMountDetail(lent);
        }
        onFinished?.Invoke(true, null, new() { gameId = StoryGameId });
        await NextFrame;

        static void Lend(IPetInfo.PetType type, int stars, bool isLeft)
        {
            if (type != IPetInfo.PetType.None && UtilitiesForWebserviceOffline.CreateNewPetDetail(type, stars) is { } pet)
                DataManager.Instance.petData.SetTempPet(new(pet, isNewPet: false), isLeft);
        }
    }

    public void StartGameGoldenTomb(int staminaCost)
    {
        var data = DataManager.Instance;
        (GameSetting.gamePlayMode, data.gameId, data.battleDefaultTab) = (GameSetting.GamePlayMode.GoldenTomb, GoldenTombGameId, BattleDefaultTab.GoldenTomb);
        PayForBattle(staminaCost, GameSetting.GamePlayMode.GoldenTomb);
    }

    internal static void PayForBattle(int stamina, GameSetting.GamePlayMode mode)
    {
        ApplicationManager.TimerCollection.BeginStartBattleLoadingTime();
        DataManager.Instance.playerData.ConsumeStamina(stamina, mode);
    }
}
