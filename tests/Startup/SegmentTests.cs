using static Halvane.Game.UserSegmentComparison;
using static Halvane.Game.UserSegmentType;

namespace Halvane.Tests.Startup;

/// <summary>Who belongs to the players that something is for.</summary>
public sealed class SegmentTests : IDisposable
{
    readonly Data.SmallGame game = new();

    public void Dispose() => game.Dispose();

    static bool Matches(UserSegmentType type, UserSegmentComparison comparison, ulong target) => Rule(type, comparison, target).IsMatched();

    static UserSegmentData Rule(UserSegmentType type, UserSegmentComparison comparison, ulong target) => new() { Type = type, Comparison = comparison, Target = target };

    [Theory]
    [InlineData(PayingUser, UserSegmentComparison.None, 0, true)]
    [InlineData(PayingUser, UserSegmentComparison.None, 5, false)]
    [InlineData(FreeUser, UserSegmentComparison.None, 0, true)]
    [InlineData(PlayingDay, GreaterThan, 3, true)]
    [InlineData(PlayingDay, GreaterThan, 4, false)]
    [InlineData(PlayingDay, UserSegmentComparison.None, 4, false)]
    [InlineData(LastPlayingDate, Equal, 0, true)]
    [InlineData(LastPaidDate, LessThan, 1000, false)]
    [InlineData(ChapterUnlock, Equal, 1, true)]
    [InlineData(VipLevel, LessThan, 1, true)]
    [InlineData((UserSegmentType)99, Equal, 7, true)]
    public void A_player_who_never_paid(UserSegmentType type, UserSegmentComparison comparison, ulong target, bool matches)
    {
        Data.SmallGame.Player.playerData.TotalPlayingDays = 4;
        Assert.Equal(matches, Matches(type, comparison, target));
    }

    [Fact]
    public void Days_are_counted_from_the_last_purchase_and_never_below_none()
    {
        var bought = Data.SmallGame.Player.playerData.listPurchasedIAP;
        var now = DateTimeHelper.Instance.GetTimeNow();
        bought.Add(new() { purchasedDate = now.AddDays(-30) });
        Assert.True(Matches(LastPaidDate, Equal, 30));
        bought.Add(new() { purchasedDate = now.AddHours(-1) });
        Assert.True(Matches(LastPaidDate, Equal, 1));
        // The clock was ahead when it was bought.
        bought.Add(new() { purchasedDate = now.AddDays(400) });
        Assert.True(Matches(LastPaidDate, LessThan, 3));
        Data.SmallGame.Player.playerData.CachedLastPlayingDate = now.AddDays(2);
        Assert.True(Matches(LastPlayingDate, Equal, 0));
    }

    [Fact]
    public void Received_rules_replace_those_of_their_kind_and_may_make_a_range()
    {
        List<UserSegmentData> stored = [Rule(PlayingDay, GreaterThan, 3), Rule(VipLevel, Equal, 2)];
        var rules = UserSegmentFactory.SyncListSegments(stored, [Rule(PlayingDay, GreaterThan, 5), Rule(PlayingDay, LessThan, 9)]);
        Assert.Equal(["[PlayingDay, GreaterThan, 5]", "[PlayingDay, LessThan, 9]", "[VipLevel, Equal, 2]"], rules.Select(rule => rule.ToString()));
        Assert.Empty(UserSegmentFactory.SyncListSegments(stored, []));
    }

    [Fact]
    public void A_players_segments_outlive_his_data_if_they_are_whole_and_mean_something()
    {
        SegmentPlayerConfigFactory.CacheSegmentConfig(new() { _mapDifficultySegment = ESegmentMapDifficulty.Hardcore, _mountHpSegment = (ESegmentMountHp)9 });
        var kept = SegmentPlayerConfigFactory.RestoreCachedSegmentConfig()!;
        Assert.Equal((ESegmentMapDifficulty.Hardcore, ESegmentMountHp.Base), (kept._mapDifficultySegment, kept._mountHpSegment));
        Assert.Null(SegmentPlayerConfigFactory.RestoreCachedSegmentConfig());

        SegmentPlayerConfigFactory.CacheSegmentConfig(kept);
        StoredSettings.DeleteKey("key_segment_ad_ruleset");
        Assert.Null(SegmentPlayerConfigFactory.RestoreCachedSegmentConfig());
        Assert.False(StoredSettings.HasKey("key_segment_mount_hp"));
    }
}
