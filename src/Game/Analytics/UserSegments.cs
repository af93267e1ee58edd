namespace Halvane.Game;

public enum UserSegmentType { None = 0, PayingUser = 1, PlayingDay = 2, LastPaidDate = 3, LastPlayingDate = 4, ChapterUnlock = 5, VipLevel = 6, FreeUser = 7 }

public enum UserSegmentComparison { None = 0, Equal = 1, LessThan = 2, GreaterThan = 3 }

/// <summary>A rule about players that decides for whom something is there.</summary>
public class UserSegmentData
{
    public ulong Target;
    public UserSegmentType Type;
    public UserSegmentComparison Comparison;

    public virtual bool IsMatched()
    {
        Unbuilt.Call("tells players apart by segments");
        return true;
    }
}
