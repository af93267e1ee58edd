using Halvane.Game.Battle;

namespace Halvane.Game;

// From the board into a run.
public sealed partial class LeagueLeaderboardV2Controller
{
    public void OnButtonPlayClick()
    {
        BackendServices.LogCrashReport();
        RoomForPrizes.FlyForEggs(() => RoomForPrizes.Fly(static () => Battles.Begin(new LeagueBattle()),
            ("PopupDialog_PlayLeagueWithFullPetSlots", () => onPlayGameWhenFullPet?.Invoke()),
            ("PopupDialog_PlayLeagueWithFullEquipmentSlots", () => onPlayGameWhenFullEquipment?.Invoke())));
    }
}
