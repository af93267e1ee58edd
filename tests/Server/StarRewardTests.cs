using Halvane.Tests.Battle;
using static Halvane.Game.Battle.EGameplayObjectiveType;
using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Tests;

/// <summary>Battles that pay by their stars. What a star asks for is looked up in the battle itself.</summary>
public sealed class StarRewardTests : IDisposable
{
    readonly TestBattle battle = TestBattle.StoryBeforeTouch();

    public void Dispose() => battle.Dispose();

    static CollectionInfo Run => TestBattle.Battle.collectionInfo;

    static DungeonGameplayObjectiveConfig Score(int target, int reward = 0) =>
        new() { Type = ScorePoints, Comparison = EGameplayObjectiveComparison.GreaterOrEqual, TargetValue = target, RewardQuantity = reward };

    [Fact]
    public void An_extra_stage_pays_for_each_star_once()
    {
        var story = DataManager.Instance.storyModeData;
        var record = new MapStoryModeExData { stageIndex = 0, subMapIndex = 2, _starData = new(true, false, false) };
        story.ListExtraMapData = [record];
        story.mapInfoSelected = new() { exRewards = [[new(gold, 1)], [new(gold, 2), new(diamond, 2)], [new(gold, 3)]], ListObjectives = [Score(10), Score(20), Score(30)] };
        Run.score = 25;
        Assert.Equal([gold, diamond], End().Select(reward => reward.item!.infoId));
        record.SetStar(true, true, true);
        Assert.Empty(End());

        static List<WSRewardData> End()
        {
            List<WSRewardData>? rewards = null;
            WebserviceHelper.Instance.PostScoreStoryMode("", 0, 0, 2, true, Run, true, (_, _, answer) => rewards = answer!.rewards);
            return rewards ?? [];
        }
    }

    [Theory]
    [InlineData(5, 4)]
    [InlineData(15, 4)]
    [InlineData(35, 4 + 5 + 6)]
    public void The_dungeon_pays_more_for_more_stars_as_often_as_the_day_allows(int score, int shards)
    {
        GameSetting.gamePlayMode = GameSetting.GamePlayMode.ShipDungeon;
        var ship = IMountInfo.MountType.Pellit_01;
        var dungeon = new ShipDungeonV2Storage
        {
            CurrentMountType = ship,
            CurrentListShipDungeonV2StageDetail = [new() { ListObjectives = [Score(10, 4), Score(20, 5), Score(30, 6)] }],
            Data = { TodayAttempt = 1, _lastUsedMountDetails = [IMountInfo.MountType.Pellit_00, ship] },
        };
        BaseUserStorage.ListAllStorage.RemoveAll(static storage => storage is ShipDungeonV2Storage);
        BaseUserStorage.ListAllStorage.Add(dungeon);
        Run.score = score;
        var (first, second) = (End(), End());
        Assert.Equal([(Shard_Fire, shards)], first.rewards!.Select(reward => (reward.item!.infoId, reward.item.quantity)));
        Assert.Equal((0, score, null), (first.highScore, second.highScore, second.rewards));
        Assert.Equal((0, 1, ship), (dungeon.Data.TodayAttempt, dungeon.Data.DungeonOf(ship).todayLimit, dungeon.Data._lastUsedMountDetails[0]));

        static WSPostScoreShipDungeonV2Response End()
        {
            WSPostScoreShipDungeonV2Response? told = null;
            WebserviceHelper.Instance.PostScoreDungeonMode("", 0, 0, 0, Run, true, (_, _, answer) => told = answer);
            return told!;
        }
    }
}
