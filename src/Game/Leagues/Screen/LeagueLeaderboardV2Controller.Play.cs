using Halvane.Game.Battle;

namespace Halvane.Game;

// From the board into a run.
public sealed partial class LeagueLeaderboardV2Controller
{
    public GameSetting.GamePlayMode PlayMode => GameSetting.GamePlayMode.Endless;

    void IStageScreen.Play() => OnButtonPlayClick();

    void IStageScreen.GoToShips(int stage, Action? then) => MessageBroker.Default.Publish(new MsgRequestHomePanelMountClicked(then));

    void IStageScreen.GoToPets(int stage, Action? then) => MessageBroker.Default.Publish(new MsgRequestHomePanelPetClicked(then));

    public void OnButtonPlayClick()
    {
        BackendServices.LogCrashReport();
        RoomForPrizes.FlyForEggs(() => RoomForPrizes.Fly(static () => Battles.Begin(new LeagueBattle()),
            ("PopupDialog_PlayLeagueWithFullPetSlots", () => onPlayGameWhenFullPet?.Invoke()),
            ("PopupDialog_PlayLeagueWithFullEquipmentSlots", () => onPlayGameWhenFullEquipment?.Invoke())));
    }
}
