namespace Halvane.Framework;

/// <summary>When a list counts down to a campaign's beginning or end.</summary>
public enum CampaignCountdownKind { None = 0, Ends = 1, Starts = 3 }

/// <summary>A campaign that the player can see, or has joined.</summary>
public sealed class CampaignRuntime(CampaignConfig config)
{
    public const string SupersededReason = "superseded";

    readonly List<ModuleInstance> instances = [];

    public string CampaignId { get; } = (config ?? throw new ArgumentNullException(nameof(config))).CampaignId;

    public CampaignConfig Config { get; internal set; } = config;
    public CampaignState State { get; internal set; }

    /// <summary>It needs a module that this build doesn't have.</summary>
    public bool IsUnsupported { get; internal set; }

    /// <summary>Whether the list of campaigns still has it.</summary>
    public bool IsInSource { get; internal set; }
    public ConfigOrigin Origin { get; internal set; }

    /// <summary>Hidden from players, until it goes on.</summary>
    public bool IsPaused { get; internal set; }

    /// <summary>Paused, and its modules taken down.</summary>
    public bool IsSwitchedOff { get; internal set; }

    /// <summary>The player has not come far enough in the game.</summary>
    public bool IsStageLocked { get; internal set; }

    /// <summary>There once the player has joined.</summary>
    public CampaignSave? Save { get; internal set; }
    public FlowSave? Flow { get; internal set; }

    /// <summary>A newer form of it, which waits until nobody is looking.</summary>
    public CampaignConfig? PendingConfig { get; internal set; }
    public bool IsSettling { get; internal set; }
    public int HubsOpen { get; internal set; }

    internal long NextEligibilityCheck, NextSettlementAttempt, NextAttempt;
    internal EntryState Entry;

    public bool IsJoined => Save is not null;

    /// <summary>One that has paid out changes no more: it would go on, and give nothing.</summary>
    public bool HasPendingRevision => PendingConfig is not null && !IsSettled;
    public bool IsSettled => Save is { IsSettlementDelivered: true };
    public bool IsSuperseded => Save is { EndedAt: > 0, EndReason: SupersededReason };

    public long StartUnix => UnixTime.FromDateTime(Config.StartUtc);
    public DateTime StartUtc => Config.StartUtc;
    public long EndUnix => UnixTime.FromDateTime(ConfiguredEndUtc) is var end && Save is { EndedAt: > 0 and var early } ? Math.Min(end, early) : end;
    public DateTime EndUtc => UnixTime.ToDateTime(EndUnix);
    public DateTime CountdownEndUtc => EndUtc;
    public long ResultShownUntilUnix => IsSuperseded ? EndUnix : EndUnix + (long)Config.ClaimGrace.TotalSeconds;
    public CampaignCountdownKind CountdownKind => State == CampaignState.Active ? CampaignCountdownKind.Ends : CampaignCountdownKind.None;

    public int UnlockStage => Config.UnlockStage ?? 0;
    public string? TitleKey => Config.Presentation.TitleKey;
    public string? IconKey => Config.Presentation.IconKey;
    public string? DescriptionKey => Config.Presentation.DescriptionKey();
    public string? RulesKey => Config.Presentation.RulesKey();
    public string? Skin => Trimmed(Config.Presentation.Skin);
    public string? Banner => Trimmed(Config.Presentation.Banner);

    /// <summary>Whoever looks at it while it is prolonged is not sent away at its old end.</summary>
    DateTime ConfiguredEndUtc => HasPendingRevision && PendingConfig!.EndUtc > Config.EndUtc ? PendingConfig.EndUtc : Config.EndUtc;

    /// <summary>In the order of the campaign's file.</summary>
    public IReadOnlyList<ModuleInstance> Instances => instances;

    public bool IsEntryVisible => Entry.Visible;
    public int EntryBadge => Entry.Badge;
    public bool IsEntryHighlighted => Entry.Highlight;
    public bool HasRedDot => Entry.Badge > 0;

    /// <summary>Whether somebody looks at it or plays for it: then nothing of it may change.</summary>
    public bool IsInUse => HubsOpen > 0 || instances.Exists(static one => one.IsOpen || one.GameplaysRunning > 0);

    /// <summary>Joined, on its way, and not hidden.</summary>
    public bool IsPlayable => IsJoined && !IsUnsupported && !IsPaused && State is (CampaignState.Active or CampaignState.Ended);

    public ModuleInstance? FindInstance(string? nodeId) => instances.Find(one => one.NodeId == nodeId);

    /// <summary>Those of some items that belong to the game, and not to the campaign; each once.</summary>
    public static List<string> GlobalItemIds(CampaignRuntime? campaign, IEnumerable<string?>? itemIds) =>
        [.. itemIds?.OfType<string>().Where(id => id != "" && campaign?.Config.FindItem(id) is null).Distinct() ?? []];

    /// <summary>The name by which the inventory knows one of its items: its own carry the campaign's.</summary>
    internal string ToStorageId(string itemId) => Config.FindItem(itemId) is null ? itemId : ContractIds.CampaignItemId(CampaignId, itemId);

    internal List<ItemAmount> ToStorage(IEnumerable<ItemAmount>? items) => ItemAmount.Merge(items?.Select(line => line with { ItemId = ToStorageId(line.ItemId) }));

    internal void Add(ModuleInstance instance)
    {
        var place = PlaceOf(instance);
        var next = instances.FindIndex(other => PlaceOf(other) > place);
        instances.Insert(next < 0 ? instances.Count : next, instance);
    }

    internal void Remove(ModuleInstance instance) => instances.Remove(instance);

    int PlaceOf(ModuleInstance instance) => Config.Nodes.FindIndex(node => node.NodeId == instance.NodeId);

    static string? Trimmed(string? text) => text?.Trim() is { Length: > 0 } trimmed ? trimmed : null;
}
