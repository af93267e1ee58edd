using System.Globalization;
using Halvane.Framework;

namespace Halvane.Game.Debug.Tools;

// The campaigns themselves, and what can be given to them.
public sealed partial class ZovoziVavDebugPanel
{
    enum CampaignFilter { All, Upcoming, Active, Ended, Paused }

    /// <summary>What was chosen and written, for the next time that it is opened.</summary>
    sealed class Entries
    {
        public int tab;
        public float offset;
        public CampaignFilter filter;
        public string itemId = "gold", amount = "100", signalId = "level_complete", signalValue = "1", signalContext = "", signalSubject = "", heard = "";
    }

    readonly Dictionary<CampaignConfig, string[]> problems = [];

    static Entries Last => World.Current.Lasting<Entries>();

    static bool Matches(CampaignRuntime campaign, CampaignFilter filter) => filter switch
    {
        CampaignFilter.Upcoming => campaign.State == CampaignState.Upcoming,
        CampaignFilter.Active => campaign.State == CampaignState.Active,
        CampaignFilter.Ended => campaign.State > CampaignState.Active,
        CampaignFilter.Paused => campaign.IsPaused,
        _ => true,
    };

    IEnumerable<Part> Campaigns()
    {
        if (Runtime is not { } runtime)
        {
            yield return Line("No ModuleRuntime registered");
            yield break;
        }
        yield return Filters(runtime);
        yield return Line($"{runtime.Campaigns.Count} campaign(s) · {Clock(runtime.Clock.UtcNow)} UTC");
        foreach (var line in Sources()) yield return line;
        foreach (var error in runtime.DebugConfigErrors) yield return Line("config: " + error, Palette.Short);
        var filtered = Filtered(runtime);
        if (filtered.Length == 0) yield return Line($"No campaign ({Last.filter})");
        foreach (var campaign in filtered) yield return Campaign(runtime, campaign);
        yield return Do("Reset all", runtime.DebugResetAll);
    }

    Part Filters(ModuleRuntime runtime) => Row(12, [.. Enum.GetValues<CampaignFilter>().Select(one =>
    {
        var button = Do($"{one} ({runtime.Campaigns.Count(campaign => Matches(campaign, one))})", () => Last.filter = one);
        button.kind = one == Last.filter ? ButtonKind.Secondary : ButtonKind.Quiet;
        return (Part)button;
    })]);

    CampaignRuntime[] Filtered(ModuleRuntime runtime) => [.. runtime.Campaigns.Where(campaign => Matches(campaign, Last.filter))];

    Part Campaign(ModuleRuntime runtime, CampaignRuntime campaign)
    {
        var (id, now) = (campaign.CampaignId, runtime.Clock.UtcNow);
        var time = campaign.State switch
        {
            CampaignState.Upcoming => "starts in " + UIText.Duration(campaign.StartUtc - now),
            CampaignState.Ended => campaign.IsSettled ? "settled, waits for its UI to close" : "ended, settling",
            _ => "ends in " + UIText.Duration(campaign.EndUtc - now),
        };
        var paused = !campaign.IsPaused ? "" : campaign is { IsJoined: true, IsSwitchedOff: false } ? " · paused (switches off once its modules close)" : " · paused";
        return Column(8,
            Text(id, Styles.Section),
            Line($"r{campaign.Config.Revision} · {campaign.State} · {(campaign.IsInSource ? "source" : "snapshot")} · {time}{(campaign.HasPendingRevision ? " · revision pending" : "")}{paused}"),
            Row(24,
                Do("Open", () => runtime.OpenAsync(id, ModuleRuntime.DebugSource).Forget()), Do("End now", () => runtime.DebugEndCampaign(id), campaign.IsJoined),
                Do("Settle", () => runtime.DebugSettleCampaign(id), campaign.IsJoined), Do("Reset", () => runtime.DebugResetCampaign(id))))
            .Holds([.. Problems(campaign.Config).Select(static name => (Part)Line(name, Palette.Short))])
            .Holds([.. campaign.Instances.ToArray().SelectMany(node => (Part[])[Row(24, [
                Text($"{node.NodeId} ({node.TypeId}) · {node.State}{(node.IsOpen ? " · open" : "")}"
                    + $"{(node.IsEntryVisible ? $" · badge {node.EntryBadge}" : "")}{(node.FaultReason is { } fault ? " · " + fault : "")}",
                    Styles.Small.Wrapped() with { Color = node.FaultReason is null ? Palette.Ink : Palette.Short }).Wide(),
                .. node.Module is BossFightModule boss ? (Part[])[Do("Refill", boss.DebugRefillAttempts, width: 180)] : [],
                node.IsOpen ? Do("Close", () => runtime.Close(node.InstanceId), width: 180)
                    : Do("Open", () => runtime.OpenAsync(node.InstanceId, ModuleRuntime.DebugSource).Forget(), width: 180)]),
                .. Inside(node.Module).Select(static line => Line(line, Palette.Soft))])]);
    }

    /// <summary>What players don't see: how a boss grows, the true chances of the next draw, and rules that pay by themselves.</summary>
    static IEnumerable<string> Inside(IModuleEvent? module) => module switch
    {
        GachaModule gacha => [gacha.Odds.ToString()],
        BossFightModule { Threat.Config.EnemyStats: { } boss } => [string.Join(" · ", new[] { 1, 5, 10, 20, 40 }.Select(bar =>
            $"bar {bar}: {UIText.ShortNumber(boss.HpAt(bar))} HP, attack {boss.AttackLevelAt(bar, seconds: 0)}, density {UIText.ShortNumber(boss.DensityLimitAt(bar))}"))],
        IInGameModule counting => counting.State.Rows.Zip(counting.Progress, static (rule, words) =>
            $"{words} · ready {rule.Ready} · today {Of(rule.PaidToday, rule.DailyLimit)} · in all {Of(rule.PaidTotal, rule.EventLimit)} · {rule.Status}{(rule.IsAuto ? " · by itself" : "")}"),
        _ => [],
    };

    static string Of(int paid, int limit) => limit > 0 ? $"{paid}/{limit}" : $"{paid}";

    /// <summary>Read once: the panel is drawn anew each second.</summary>
    string[] Problems(CampaignConfig campaign)
    {
        if (!problems.TryGetValue(campaign, out var known))
            problems[campaign] = known = Services.TryGet<ModuleCatalog>(out var catalog) ? [.. CampaignProof.Tell(campaign, catalog)] : [];
        return known;
    }

    IEnumerable<Part> Sources()
    {
        if (Services.TryGet<IConfigService>(out var config) && config.Current is { } known)
            yield return Line($"config: {known.Origin} · {known.Campaigns.Count} campaign(s){(known.PausedCampaigns.Count > 0 ? $" ({known.PausedCampaigns.Count} paused)" : "")} · {known.Version}");
        if (Internet.Current.Network is ICampaignFolder folder)
            foreach (var problem in folder.CampaignProblems) yield return Line(problem, Palette.Short);
        if (!Services.TryGet<HttpEventFeedClient>(out var feed)) yield break;
        var (status, now) = (feed.Status, DeviceClock.UtcNow.UtcDateTime);
        var state = status.IsChecking ? "checking" : status.LastError is { } error ? $"{error} (×{status.ConsecutiveFailures})"
            : status.LastSuccessUtc == default ? "not checked" : $"ok {UIText.Duration(now - status.LastSuccessUtc)} ago";
        yield return Line($"feed {feed.Env}: {state} · {status.CampaignCount} campaign(s)"
            + $" · poll {status.PollSeconds}s{(status.NextCheckUtc > now ? $" · next in {UIText.Duration(status.NextCheckUtc - now)}" : "")}");
        if (Services.TryGet<LiveOpsTerms>(out var terms))
            yield return Line($"texts ({terms.CurrentLanguage ?? "?"}): {(terms.Files.Count == 0 ? "no file" : string.Join(", ", terms.Files.Select(Describe)))}"
                + $" · {(feed.Localization is { } index ? $"{index.Languages.Count} language(s) in the index" : "no localization in the index")}");
        yield return Do("Check feed", () => feed.ForceRefreshAsync().Forget(), !status.IsChecking);

        string Describe(LocalizationFile file) => $"{file.Language} r{file.Revision} · {file.Terms.Count} term(s)"
            + $"{(feed.Localization?.Find(file.Language) is { } listed && listed.Revision != file.Revision ? $" (index r{listed.Revision})" : "")}";
    }

    IEnumerable<Part> Inventory()
    {
        if (!Services.TryGet<IInventoryService>(out var inventory))
        {
            yield return Line("No IInventoryService registered");
            yield break;
        }
        yield return Field("Item", Last.itemId, text => Last.itemId = text);
        yield return Field("Amount", Last.amount, text => Last.amount = text);
        yield return Row(24,
            Do("Grant", () => Change(static (items, line) => items.Grant([line], ModuleRuntime.DebugSource))),
            Do("Spend", () => Change(static (items, line) => items.TrySpend([line], ModuleRuntime.DebugSource))));
        yield return Line($"{Last.itemId}: {inventory.GetAmount(Last.itemId)}");
        var campaigns = Runtime?.Campaigns.SelectMany(static campaign => campaign.Config.Items.Select(item => ContractIds.CampaignItemId(campaign.CampaignId, item.ItemId))) ?? [];
        foreach (var id in (inventory is PersistentInventory own ? own.Amounts.Keys : GameInformation.instance.CampaignSettings.SpendableItems).Union(campaigns))
            yield return Row(14, Line($"{id}: {inventory.GetAmount(id)}").Wide(), Do("Select", () => Last.itemId = id, width: 180));

        void Change(Action<IInventoryService, ItemAmount> change)
        {
            if (long.TryParse(Last.amount, NumberStyles.Integer, CultureInfo.InvariantCulture, out var many) && many > 0) change(inventory, new(Last.itemId, many));
        }
    }

    IEnumerable<Part> Signals()
    {
        if (!Services.TryGet<IEventBus>(out var bus))
        {
            yield return Line("No IEventBus registered");
            yield break;
        }
        yield return Field("Signal", Last.signalId, text => Last.signalId = text);
        yield return Field("Value", Last.signalValue, text => Last.signalValue = text);
        yield return Field("Context", Last.signalContext, text => Last.signalContext = text);
        yield return Field("Subject", Last.signalSubject, text => Last.signalSubject = text);
        yield return Do("Publish", () =>
        {
            if (Last.signalId.Trim() is { Length: > 0 } id && long.TryParse(Last.signalValue, NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) && value > 0)
                bus.Publish(new SignalEvent(SignalEvent.GameSource, id, value, Written(Last.signalContext), Written(Last.signalSubject)));
        });
        foreach (var ids in BridgeSignals.All.Chunk(3)) yield return Row(14, [.. ids.Select(id => Do(id, () => Last.signalId = id).Letters(23))]);

        static string? Written(string text) => text.Trim() is { Length: > 0 } some ? some : null;
    }

    static Stack Field(string name, string text, Action<string> written)
    {
        var entry = Entry(name);
        entry.text = text;
        entry.Changed = written;
        return Row(14, Text(name, Styles.Small).Width(150), entry.Wide());
    }
}
