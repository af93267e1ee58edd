using Halvane.Game.Battle;

namespace Halvane.Game;

// From the board into a run.
public sealed partial class LeagueLeaderboardV2Controller
{
    public void OnButtonPlayClick()
    {
        BackendServices.LogCrashReport();
        if (Player.petData.totalPetSlotsEmpty < 1) AskForRoom("PopupDialog_PlayLeagueWithFullPetSlots", "Error/FullPetSlot", () => onPlayGameWhenFullPet?.Invoke());
        else if (Player.inventoryData.totalEquipmentSlotsEmpty < 1) AskForRoom("PopupDialog_PlayLeagueWithFullEquipmentSlots", "Error/FullEquipmentSlot", () => onPlayGameWhenFullEquipment?.Invoke());
        else Battles.Begin(new LeagueBattle());
    }

    static void AskForRoom(string id, string message, Action answer) => PopupManager.Instance.CreateNewPopupDialogAsync(new PopupDialogInfoBuilder()
        .WithPressBackKeyId(id)
        .WithTitle(Constant.kWarning, ETitlePanelAssetType.Red)
        .WithMessage(Texts.Get(message))
        .WithButtonLeft(Constant.kOk, EButtonAssetType.Blue, answer)
        .WithButtonClose(true)
        .Build());
}
