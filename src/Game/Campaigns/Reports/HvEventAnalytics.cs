using System.Globalization;
using Halvane.Framework;

namespace Halvane.Game;

/// <summary>
/// Tells the makers of campaigns how far players come in them: who looks, who joins, who buys, how battles end, and the sums of
/// it all when a campaign is over. Nothing of it may ever disturb the game.
/// </summary>
public sealed class HvEventAnalytics : IDisposable
{
    const string HubOpen = "event_hub_open", Join = "event_join", PassPurchased = "event_pass_purchased", IapComplete = "event_iap_complete", AdWatched = "event_ad_watched";
    const string SaveKey = "hv.analytics.events", PackPlacement = "liveops_pack", Player = "player_lv", EventId = "event_id", Milestone = "event_pass_milestone";
    const long ScoreStep = 250_000_000, Million = 1_000_000;

    /// <summary>Kinds of campaigns that have a number among the events; one that is followed by more words is of that kind too.</summary>
    static readonly (string Id, int Number)[] Templates =
        [("void_siege", 1), ("zivuvu_s_fortune", 2), ("rider_s_ascension", 4), ("apex_strike", 5), ("zivuvu_s_hoard", 6), ("slay_spin", 7)];

    /// <summary>What is told of them at their end.</summary>
    static readonly Dictionary<int, string[]> ConcludeParams = new()
    {
        [1] = ["total_boss_attempts", "total_boss_token", "total_boss_revive", "leaderboard_rank", Milestone],
        [2] = ["total_exchange", "total_wheel_spin", "total_event_ad_watched", "leaderboard_rank"],
        [4] = ["total_exchange", "total_exchange_level_pet", "total_exchange_level_equipment", "total_wheel_spin", "total_event_ad_watched", "leaderboard_rank", Milestone],
        [5] = ["total_boss_attempts", "highest_score", "total_boss_revive", "leaderboard_rank"],
        [6] = ["total_exchange", "total_wheel_spin", "leaderboard_rank"],
        [7] = ["total_exchange", "total_wheel_spin", "total_event_ad_watched", "leaderboard_rank"],
    };

    /// <summary>What has to be remembered until a campaign ends.</summary>
    public sealed class EventAnalyticsSave
    {
        public int Version = 1;
        public HashSet<string>? Joined = [];
        public Dictionary<string, long>? Revives = [], Ads = [];

        public void Forget(Predicate<string> isGone)
        {
            Joined!.RemoveWhere(isGone);
            foreach (var gone in Revives!.Keys.Where(id => isGone(id)).ToArray()) Revives.Remove(gone);
            foreach (var gone in Ads!.Keys.Where(id => isGone(id)).ToArray()) Ads.Remove(gone);
        }
    }

    readonly IAnalyticsService? analytics;
    readonly ISaveLoadService? save;
    readonly BridgeLogger? log;
    readonly IDisposable? opened;
    ModuleRuntime? runtime;
    Func<string?>? hubCampaignId;

    public HvEventAnalytics(IAnalyticsService? analytics, ISaveLoadService? save, IEventBus? bus, BridgeLogger? log)
    {
        (this.analytics, this.save, this.log) = (analytics, save, log);
        opened = bus?.Subscribe<CampaignOpenedEvent>(campaign => OnCampaignOpened(campaign.CampaignId), nameof(HvEventAnalytics));
    }

    /// <param name="hubCampaignId">The campaign that the player looks at.</param>
    public void Attach(ModuleRuntime? runtime, Func<string?>? hubCampaignId)
    {
        this.runtime?.Settled -= OnSettled;
        (this.runtime, this.hubCampaignId) = (runtime, hubCampaignId);
        runtime?.Settled += OnSettled;
    }

    public void Dispose()
    {
        opened?.Dispose();
        Attach(null, null);
    }

    public void OnHubOpened() => Send(HubOpen, new() { [Player] = PlayerLevel });

    public void OnIapPaid(string? productId, PackRef pack)
    {
        if (string.IsNullOrEmpty(pack.CampaignId)) return;
        Send(IapComplete, new() { [EventId] = pack.CampaignId, ["item_id"] = productId ?? "" });
        var kind = pack.PackId switch { "premium" => 1, "premium2" => 2, _ => 0 };
        if (kind > 0 && runtime?.TryGetInstance(ContractIds.InstanceId(pack.CampaignId, pack.NodeId), out var node) is true && node.Module is EventPassModule pass)
            Send(PassPurchased, new() { [EventId] = pack.CampaignId, [Milestone] = pass.Level, ["value"] = kind });
    }

    public void OnAdWatched(string placement)
    {
        if (placement != PackPlacement || hubCampaignId?.Invoke() is not { Length: > 0 } campaign) return;
        Change(notes => notes.Ads![campaign] = notes.Ads.GetValueOrDefault(campaign) + 1);
        Send(AdWatched, new() { [EventId] = campaign });
    }

    public void OnBossFightEnded(string? instanceId, long score, long playSeconds, int revives)
    {
        if (CampaignOf(instanceId) is not { } campaign) return;
        if (revives > 0) Change(notes => notes.Revives![campaign] = notes.Revives.GetValueOrDefault(campaign) + revives);
        if (NumberOf(campaign) is not (> 0 and var number)) return;
        Send($"event_{number}_boss_fight_end", new(PlayerParams(withStage: false, withShip: true)) { ["score"] = ScoreBlock(score), ["play_time"] = Block(playSeconds, 30) });
    }

    /// <summary>Up to the next whole step, so that players can be grouped.</summary>
    public static long Block(long value, long size) => value < 1 || size < 1 ? Math.Max(0, value) : long.CreateSaturating(((Int128)value + size - 1) / size * size);

    public static string ScoreBlock(long score) => string.Create(CultureInfo.InvariantCulture, $"{Block(score, ScoreStep) / Million}m");

    public static string RankBand(long rank) => rank switch { < 1 => "none", <= 3 => $"{rank}", <= 10 => "4-10", <= 50 => "11-50", <= 100 => "51-100", _ => "101+" };

    public static int EventNumber(string? templateId) => string.IsNullOrEmpty(templateId) ? 0
        : Templates.FirstOrDefault(known => templateId == known.Id || templateId.StartsWith(known.Id + "_", StringComparison.Ordinal)).Number;

    void OnCampaignOpened(string campaignId)
    {
        if (runtime?.TryGetCampaign(campaignId, out var campaign) is not true || !campaign.IsJoined) return;
        var isNew = false;
        Change(notes =>
        {
            if (!(isNew = notes.Joined!.Add(campaignId))) return false;
            notes.Forget(id => !runtime.TryGetCampaign(id, out _));
            return true;
        });
        if (isNew) Send(Join, new(PlayerParams(withStage: true, withShip: false)) { [EventId] = campaignId });
    }

    void OnSettled(CampaignResult result)
    {
        var (revives, ads) = (0L, 0L);
        Change(notes =>
        {
            (revives, ads) = (notes.Revives!.GetValueOrDefault(result.CampaignId), notes.Ads!.GetValueOrDefault(result.CampaignId));
            notes.Forget(id => id == result.CampaignId);
        });
        var number = EventNumber(result.TemplateId);
        if (ConcludeParams.TryGetValue(number, out var names)) Send($"event_{number}_conclude", names.ToDictionary(static name => name, name => ConcludeValue(name, result, revives, ads)));
    }

    static object? ConcludeValue(string name, CampaignResult result, long revives, long ads)
    {
        return name switch
        {
            "total_boss_attempts" => Block(Total("boss_fight.battles"), 2),
            "total_boss_token" => Block(Total("boss_fight.score_total"), 500),
            "total_boss_revive" => revives,
            "highest_score" => ScoreBlock(Total("boss_fight.score_best")),
            "leaderboard_rank" => RankBand(Total("leaderboard.rank")),
            Milestone => Total("event_pass.level"),
            "total_exchange" => Block(InGameTotal("exchanges"), 10),
            "total_exchange_level_pet" => Block(InGameTotal("exchanges.level_up_pet"), 10),
            "total_exchange_level_equipment" => Block(InGameTotal("exchanges.level_up_equipment"), 10),
            "total_wheel_spin" => Block(Total("gacha.spins"), 10),
            "total_event_ad_watched" => Block(ads, 10),
            _ => 0L,
        };

        long Total(string key) => result.Totals?.GetValueOrDefault(key) ?? 0;

        long InGameTotal(string key) =>
            result.Totals?.Where(total => total.Key.StartsWith("ingame_", StringComparison.Ordinal) && total.Key.EndsWith("." + key, StringComparison.Ordinal)).Sum(static total => total.Value) ?? 0;
    }

    int NumberOf(string campaignId) => runtime?.TryGetCampaign(campaignId, out var campaign) is true ? EventNumber(campaign.Config.TemplateId) : 0;

    string? CampaignOf(string? instanceId) =>
        runtime?.TryGetInstance(instanceId, out var instance) is true ? instance.CampaignId
        : instanceId?.Split(ContractIds.InstanceSeparator)[0] is { Length: > 0 } campaign ? campaign : null;

    static string PlayerLevel => DataManager.CanHandleData ? $"{DataManager.Instance.playerData.level}" : "";

    static Dictionary<string, object?> PlayerParams(bool withStage, bool withShip)
    {
        Dictionary<string, object?> told = new() { [Player] = PlayerLevel };
        if (!DataManager.CanHandleData) return told;
        var player = DataManager.Instance;
        if (withStage) told["stage_id"] = $"{player.storyModeData.currentMap}";
        told["chapter_id"] = player.storyModeData.currentStage;
        if (withShip && player.mountData.currentMountDetail is { } ship) (told["mount_type"], told["mount_level"]) = ($"{ship.mountType}", $"{ship.level}");
        return told;
    }

    void Send(string name, Dictionary<string, object?> parameters) => Try(() => analytics?.Track(name, parameters));

    void Change(Action<EventAnalyticsSave> change) => Change(notes =>
    {
        change(notes);
        return true;
    });

    /// <param name="change">Says whether there is anything new to remember.</param>
    void Change(Func<EventAnalyticsSave, bool> change)
    {
        EventAnalyticsSave? notes = null;
        Try(() => save?.TryLoad(SaveKey, out notes));
        notes ??= new();
        notes.Joined ??= [];
        notes.Revives ??= [];
        notes.Ads ??= [];
        if (change(notes)) Try(() => save?.Save(SaveKey, notes));
    }

    void Try(Action act)
    {
        try
        {
            act();
        }
        catch (Exception fault)
        {
            log?.Exception(fault);
        }
    }
}
