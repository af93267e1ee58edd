using Halvane.Game.Battle;

namespace Halvane.Game;

// From the board into a run.
public sealed partial class LeagueLeaderboardV2Controller
{
    bool isStarting;

    static int FuelCost => GameInformation.instance.endlessModeInfo.energyCost;

    public void OnButtonPlayClick()
    {
        BackendServices.LogCrashReport();
        if (Player.petData.totalPetSlotsEmpty < 1) AskForRoom("PopupDialog_PlayLeagueWithFullPetSlots", "Error/FullPetSlot", () => onPlayGameWhenFullPet?.Invoke());
        else if (Player.inventoryData.totalEquipmentSlotsEmpty < 1) AskForRoom("PopupDialog_PlayLeagueWithFullEquipmentSlots", "Error/FullEquipmentSlot", () => onPlayGameWhenFullEquipment?.Invoke());
        // A second tap would pay for a second battle.
        else if (isStarting || SceneLoader.Instance.IsUnderWay) return;
        else if (Player.playerData.staminaInfo.stamina < FuelCost) PromptForResourceFactory.CreatePromptForResource(ResourceType.Wing, FuelCost);
        else StartGame();
    }

    void StartGame()
    {
        isStarting = true;
        var cover = Loading.Show();
        // What the battle costs goes by its mode.
        GameSetting.gamePlayMode = GameSetting.GamePlayMode.Endless;
        WebserviceHelper.Instance.StartGame("", (isDone, error, answer) =>
        {
            cover.Dispose();
            isStarting = false;
            if (isDone) FlyOut(answer!);
            else if (error is not null) TellWhyNot(error);
        });
    }

    static void FlyOut(WSStartGameResponse answer)
    {
        League.isRankedUp = false;
        (Player.startGameTime, Player.startGameDateTime, Player.gameId) = ((float)World.Current.Clock.RealNow, DeviceClock.UtcNow.UtcDateTime, answer.gameId);
        if (answer.staminaInfo is { } stamina) Player.playerData.staminaInfo = stamina;
        Player.battleDefaultTab = BattleDefaultTab.Endless;
        Sounds.Play("menu/purchase");
        SceneLoader.Instance.LoadLevel(Constant.SCENENAME_GamePlay);
        DataManager.ExecuteSave();
        StoredSettings.Save();
    }

    static void TellWhyNot(WSError error) => PopupManager.Instance.CreateNewPopupDialogAsync(new PopupDialogInfoBuilder()
        .WithPressBackKeyId("PopupDialog_ErrorPlayLeagueLeaderboard")
        .WithTitle(Constant.kWarning, ETitlePanelAssetType.Red)
        .WithMessage(error.message)
        .WithButtonLeft(Constant.kOk, EButtonAssetType.Blue, null)
        .WithButtonClose(true)
        .Build());

    static void AskForRoom(string id, string message, Action answer) => PopupManager.Instance.CreateNewPopupDialogAsync(new PopupDialogInfoBuilder()
        .WithPressBackKeyId(id)
        .WithTitle(Constant.kWarning, ETitlePanelAssetType.Red)
        .WithMessage(Texts.Get(message))
        .WithButtonLeft(Constant.kOk, EButtonAssetType.Blue, answer)
        .WithButtonClose(true)
        .Build());
}
