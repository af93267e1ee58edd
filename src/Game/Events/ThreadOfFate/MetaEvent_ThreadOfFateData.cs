using Newtonsoft.Json;

namespace Halvane.Game;

/// <summary>
/// The thread of fate, the great event of a season: battles drop its tokens, its missions and draws bring the pieces of costumes.
/// What the player has reached is in <see cref="ThreadOfFateStorage"/>.
/// </summary>
public sealed class MetaEvent_ThreadOfFateData : IEventData
{
    public static readonly MetaEvent<MetaEvent_ThreadOfFateData> Event = new(Type.MetaEvent_ThreadOfFate, RemoteConfigKey.kValueMetaEventThreadOfFate, static hub => ref hub._metaEventThreadOfFateData)
    {
        order = LiveEvent.Great,
        screen = ScreenID.ThreadOfFate, iconOf = static _ => ThreadOfFateHelper.Art("lobby"),
        isOpen = static season => season.IsEventActive,
        whyClosed = static season => season.IsEventRunning ? NewbieTrainingStorage.WhyClosed(ThreadOfFateSeason.Current.requiredStageUnlock) : Texts.Get("Events/Closed"),
        hasNews = static _ => ThreadOfFateStorage.Instance.Data.HasGifts,
        visits = ("thread_of_fate", static hub => hub.EventThreadOfFateFeatureAnalyticData),
        show = static (_, _, onClosed) => PanelThreadOfFadeView.Show(onClosed),
        announced = static () => EventRuns.Together(GameInformation.instance.ThreadOfFateSeasons.Select(static season =>
            EventRuns.InWeeks("thread-of-fate", season.Event, new(First: 0, Count: 28), [.. season.Moons.Select(static moon => (moon, 1))]))),
    };

    /// <summary>What can be drawn, by rarity, and what so many draws bring.</summary>
    public ThreadOfFateGachaPoolConfig[] GachaPool = [];

    public ThreadOfFateGachaBonusPoolConfig[] GachaBonusPool = [];

    public List<EventItemDropConfig> EventDropConfig = [];

    /// <summary>How many tokens battles give in a day, by the chapter of the event's missions.</summary>
    public List<int> DailyLimitDropTokenConfig = [];

    /// <summary>The ships whose pilots its costumes are for.</summary>
    public List<IMountInfo.MountType> MissionTargetMounts = [];

    public RadevavoDkinUnlockConfig[] EventSkinUnlockConfig = [];

    /// <summary>The ship that comes with it; 0 for none.</summary>
    public int NewMountAnnounceId;

    /// <summary>The same, if this player can have it and hasn't met it yet.</summary>
    public IMountInfo? NewMount =>
        NewMountAnnounceId != 0 && GameInformation.instance.MountMasterConfig.GetMountInfo((IMountInfo.MountType)NewMountAnnounceId) is { } ship
        && ship.AppearSegmentData.IsMatchMountSegments() && !DataManager.Instance.mountData.HasSummoned((IMountInfo.MountType)NewMountAnnounceId) ? ship : null;

    /// <summary>The player has been shown where it is.</summary>
    public bool playedTutorialEvent;

    /// <summary>Whether the player takes part.</summary>
    public bool IsEventActive => IsEventRunning && DataManager.Instance.storyModeData.currentMap >= ThreadOfFateSeason.Current.requiredStageUnlock;

    public override Task TaskValidateDataOnActive()
    {
        ThreadOfFateStorage.Instance.Data._skinData.InitData(EventSkinUnlockConfig is { Length: > 0 } told ? told : ThreadOfFateSeason.Current.Event.SkinUnlockConfigs);
        return Task.CompletedTask;
    }

    public override bool MaySettle => TrustedTime.Current.MaySettlePaid;

    /// <summary>Some of that are tokens.</summary>
    public override void GiveEarned() => ThreadOfFateStorage.Instance.Settle();

    public override IEnumerable<Leftover> Leftovers =>
        [Leftover.Of(ItemInfo.ItemID.ThreadOfFate_Token, seasonTheme, DataManager.Instance.playerData.GetStackableItemNum(ItemInfo.ItemID.ThreadOfFate_Token), ThreadOfFateSeason.Current.Gacha[0].PricePerSpin,
            ThreadOfFateGachaData.GetRates(GachaInThreadOfFateRarity.Rare).Sum(static one => one.Rate * (one.Reward.QtyMin + one.Reward.QtyMax) / 2 * Worth.Of(one.Reward.ItemId)))];

    public override Task TaskValidateDataOnInActive()
    {
        DataManager.Instance.playerData.SetStackableItemNum(ItemInfo.ItemID.ThreadOfFate_Token, 0);
        DataManager.ExecuteSave();
        MessageBroker.Default.Publish(new MsgThreadOfFateEnded());
        return Task.CompletedTask;
    }

    protected override void InitDataFromJsonString(string json)
    {
        if (json == "" || JsonConvert.DeserializeObject<Firebase_MetaEventThreadOfFate_Value>(json) is not { } told) return;
        (GachaPool, GachaBonusPool, EventDropConfig, DailyLimitDropTokenConfig) = (told.GachaPool, told.GachaBonusPool, told.DropConfig, told.DailyLimitDropTokenConfig);
        (MissionTargetMounts, EventSkinUnlockConfig, NewMountAnnounceId) = (told.MissionTargetMounts, told.SkinUnlockConfigs, told.NewMountAnnounce);
    }
}

/// <summary>The season of the thread is over, and its rewards are paid.</summary>
public readonly record struct MsgThreadOfFateEnded;

public sealed partial class MetaEventHubData
{
    public MetaEvent_ThreadOfFateData? _metaEventThreadOfFateData;
    public FeatureAnalyticSerializableData? _threadOfFateFeatureAnalytic;

    public FeatureAnalyticSerializableData EventThreadOfFateFeatureAnalyticData => _threadOfFateFeatureAnalytic ??= new();
}

public sealed class Firebase_MetaEventThreadOfFate_Value : FireBase_Event_Value
{
    public List<EventItemDropConfig> DropConfig = [];
    public RadevavoDkinUnlockConfig[] SkinUnlockConfigs = [];
    public List<int> DailyLimitDropTokenConfig = [];
    public List<IMountInfo.MountType> MissionTargetMounts = [];
    public int NewMountAnnounce;
    public ThreadOfFateGachaPoolConfig[] GachaPool = [];
    public ThreadOfFateGachaBonusPoolConfig[] GachaBonusPool = [];
}

/// <param name="UnlockMissionChapter">From which chapter of the event's missions on it can be looked at.</param>
public readonly record struct RadevavoDkinUnlockConfig(IMountInfo.MountType MountType, EMountRadevavoDkinId MountSkinId, int UnlockMissionChapter);

public sealed class ThreadOfFateGachaPoolConfig
{
    public ThreadOfFateGachaPoolReward[] Rewards = [];
}

/// <param name="QtyMin">So much at least, and at most <paramref name="QtyMax"/>.</param>
public readonly record struct ThreadOfFateGachaPoolReward(ItemInfo.ItemID ItemId, int Weight, int QtyMin, int QtyMax)
{
    /// <summary>How much of it comes, for the player to read.</summary>
    public string Quantity => QtyMin == QtyMax ? Writing.Amount(QtyMin) : $"{Writing.Amount(QtyMin)}~{Writing.Amount(QtyMax)}";
}

public sealed class ThreadOfFateGachaBonusPoolConfig
{
    public ThreadOfFateGachaBonusPoolRewardGroup[] GroupRewards = [];
}

public readonly record struct ThreadOfFateGachaBonusPoolRewardGroup(int RequiredSpin, ThreadOfFateGachaBonusPoolReward[] Rewards);

public readonly record struct ThreadOfFateGachaBonusPoolReward(ItemInfo.ItemID ItemId, int Qty);
