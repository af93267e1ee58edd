using Halvane.Game.Battle;

namespace Halvane.Game;

// The start of a battle, and what a revival costs. All of it is settled on the device.
public sealed partial class WebserviceHelper
{
    /// <summary>Starts a run in the league.</summary>
    public void StartGame(string featuredMonsterId, Answered<WSStartGameResponse>? onFinished) => onFinished?.Invoke(true, null, new());

    /// <summary>Starts the selected stage of the story.</summary>
    public void StartGameStoryMode(int currentMap, bool needGetFriendList, Answered<WSStartGameStoryModeResponse>? onFinished) =>
        onFinished?.Invoke(true, null, new() { gameId = "StoryMode" });

    /// <summary>Starts a battle that shows what a ship can do.</summary>
    public Routine DemoGameStoryMode(int currentMap, IMountInfo.MountType shipTrial, Answered<WSStartGameStoryModeResponse>? onFinished) =>
        DemoGameStoryMode(currentMap, shipTrial, default, 0, default, 0, onFinished);

    /// <summary>The same with two pets beside it.</summary>
    public async Routine DemoGameStoryMode(
        int currentMap, IMountInfo.MountType shipTrial, IPetInfo.PetType leftPet, int leftPetStar, IPetInfo.PetType rightPet, int rightPetStar,
        Answered<WSStartGameStoryModeResponse>? onFinished)
    {
        onFinished?.Invoke(true, null, new() { gameId = "StoryMode" });
        await NextFrame;
    }

    public void StartGameGoldenTomb(int staminaCost) => GameSetting.gamePlayMode = GameSetting.GamePlayMode.GoldenTomb;

    /// <summary>Says how many diamonds a revival would leave.</summary>
    public void Revive(string idGame, int timeReviveDiamond, Answered<WSReviveResponse>? onFinished) => onFinished?.Invoke(true, null, new());

    public void ReviveInDungeonEvent(string gameId, string eventId, int timeReviveDiamond, Answered<WSReviveInDungeonEventResponse>? onFinished) =>
        onFinished?.Invoke(true, null, new());

    public void UseRefillStaminaPack(Answered<WSBaseDataResponse>? onFinished) => onFinished?.Invoke(true, null, null);
}
