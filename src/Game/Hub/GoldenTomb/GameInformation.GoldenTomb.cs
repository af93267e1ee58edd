namespace Halvane.Game;

public sealed partial class GameInformation
{
    public GoldenTombGeneralInfo GoldenTombInfo => Table<GoldenTombGeneralInfo>("golden-tomb");

    public bool HasUnlockedGoldenTomb => GoldenTombInfo.CanUnlock;

    public string NoticeLockedGoldenTomb => GoldenTombInfo.LockedToast;
}
