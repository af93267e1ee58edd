using Newtonsoft.Json;

namespace Halvane.Game;

public enum UserSegmentType { None = 0, PayingUser = 1, PlayingDay = 2, LastPaidDate = 3, LastPlayingDate = 4, ChapterUnlock = 5, VipLevel = 6, FreeUser = 7 }

public enum UserSegmentComparison { None = 0, Equal = 1, LessThan = 2, GreaterThan = 3 }

/// <summary>
/// A rule about players that decides for whom something is there. Tables, saves and remote texts have it alike. One of a
/// kind that this version doesn't know lets everybody pass.
/// </summary>
public sealed class UserSegmentData
{
    public ulong Target;
    public UserSegmentType Type;
    public UserSegmentComparison Comparison;

    static DataManager Player => DataManager.Instance;

    public bool IsMatched() => Type switch
    {
        UserSegmentType.PayingUser => Player.isPayingUser == (Target != 0),
        UserSegmentType.FreeUser => !Player.isPayingUser,
        // Who has never bought anything did so neither long ago nor lately.
        UserSegmentType.LastPaidDate => Value is { } days && Compares(days),
        UserSegmentType.None => true,
        _ => Value is not { } value || Compares(value),
    };

    /// <summary>The player's own number of this kind; null where he has none, or this version doesn't know the kind.</summary>
    [JsonIgnore]
    public double? Value => Type switch
    {
        UserSegmentType.PayingUser => Player.isPayingUser ? 1 : 0,
        UserSegmentType.FreeUser => Player.isPayingUser ? 0 : 1,
        UserSegmentType.PlayingDay => Player.playerData.TotalPlayingDays,
        UserSegmentType.LastPaidDate => Player.playerData.listPurchasedIAP is { Count: > 0 } bought ? Math.Ceiling(DaysSince(bought.Max(static one => one.purchasedDate))) : null,
        UserSegmentType.LastPlayingDate => Player.playerData.CachedLastPlayingDate is var last && last == DateTime.MinValue ? 0 : DaysSince(last),
        UserSegmentType.ChapterUnlock => Player.storyModeData.currentStage + 1,
        UserSegmentType.VipLevel => Player.playerData.vipData.CurrentVipLevel,
        _ => null,
    };

    public override string ToString() => $"[{Type}, {Comparison}, {Target}]";

    bool Compares(double value) => Compares((ulong)Math.Max(0, value));

    bool Compares(ulong value) => Comparison switch
    {
        UserSegmentComparison.Equal => value == Target,
        UserSegmentComparison.LessThan => value < Target,
        UserSegmentComparison.GreaterThan => value > Target,
        _ => false,
    };

    static double DaysSince(DateTime date) => (DateTimeHelper.Instance.GetTimeNow() - date).TotalDays;
}

public static class UserSegmentFactory
{
    /// <summary>
    /// What becomes of stored rules when others are received: those of the same kinds give way, the rest stay. Several of
    /// one kind make a range. When none are received, none are left.
    /// </summary>
    public static List<UserSegmentData> SyncListSegments(List<UserSegmentData>? stored, IReadOnlyCollection<UserSegmentData>? received) =>
        received is not { Count: > 0 } ? [] : [.. received, .. stored?.Where(old => received.All(rule => rule.Type != old.Type)) ?? []];
}
