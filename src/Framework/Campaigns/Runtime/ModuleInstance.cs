namespace Halvane.Framework;

/// <summary>One module of a campaign at work.</summary>
public sealed class ModuleInstance(CampaignRuntime campaign, NodeConfig node, IModuleDefinition? definition)
{
    internal EntryState Requested, Published;
    internal readonly HashSet<Type> undeclared = [];

    public string InstanceId { get; } = ContractIds.InstanceId(campaign.CampaignId, node.NodeId);

    public CampaignRuntime Campaign => campaign;
    public NodeConfig Node => node;
    public IModuleDefinition? Definition => definition;
    public string CampaignId => campaign.CampaignId;
    public string NodeId => node.NodeId;
    public string TypeId => node.TypeId;

    public ModuleState State { get; internal set; }
    public IModuleEvent? Module { get; internal set; }
    public IModuleContext? Context { get; internal set; }

    /// <summary>Why it was stopped.</summary>
    public string? FaultReason { get; internal set; }

    /// <summary>Whether the player looks at it.</summary>
    public bool IsOpen { get; internal set; }

    /// <summary>Battles and the like that it has sent the player into.</summary>
    public int GameplaysRunning { get; internal set; }

    internal ScopedEventBus? Bus;
    internal int HandlerFailures;
    internal bool IsImpressionTracked, WasStageLocked;

    /// <summary>Services that it has only while its view is open.</summary>
    internal IReadOnlyDictionary<Type, object>? OpenServices;

    public bool HasUI => definition?.HasUI ?? true;
    public bool HasHudIcon => node.HudIcon;
    public int UnlockStage => Math.Max(0, node.UnlockStage ?? 0);
    public bool CanBeOpened => Module is not null && HasUI && IsOpenableState(State);
    public bool IsInHub => State is not (ModuleState.Disposed or ModuleState.Faulted) && HasUI;

    public bool IsEntryVisible => Published.Visible;
    public int EntryBadge => Published.Badge;
    public string? EntryIconKey => Published.IconKey;
    public bool IsEntryHighlighted => Published.Highlight;
    public bool HasRedDot => Published.Badge > 0;

    /// <summary>Services that it used without its definition saying so.</summary>
    public IReadOnlySet<Type> UndeclaredServices => undeclared;

    public static bool IsOpenableState(ModuleState state) => state is ModuleState.Active or ModuleState.Completed or ModuleState.Ended;
}
