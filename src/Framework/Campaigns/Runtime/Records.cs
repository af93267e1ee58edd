namespace Halvane.Framework;

/// <summary>How the button that leads to a campaign or to one of its modules looks.</summary>
public readonly record struct EntryState(bool Visible, int Badge, string? IconKey, bool Highlight);

public enum TransactionOutcome { Success, NotEnoughItems, NotActive, Failed }

/// <summary>What came of spending and earning items.</summary>
public readonly struct TransactionResult(TransactionOutcome outcome, RewardReceipt? receipt)
{
    public TransactionOutcome Outcome => outcome;
    public RewardReceipt Receipt { get; } = receipt ?? RewardReceipt.Empty;
    public bool IsSuccess => outcome == TransactionOutcome.Success;
}

/// <summary>Why and with what a module's view is opened.</summary>
public sealed record ModuleOpenArgs(string Source, string? Payload = null);

/// <summary>What a past campaign has brought.</summary>
public sealed record CampaignResult(
    string CampaignId, string? TitleKey, string? Skin, string? Banner, DateTime EndUtc, DateTime ShownUntilUtc,
    IReadOnlyList<ItemAmount> Delivered, IReadOnlyList<EndResultRecord> EndResults, string? TemplateId, IReadOnlyDictionary<string, long> Totals)
{
    public bool IsEmpty => Delivered.Count == 0 && EndResults.Count == 0;

    /// <summary>The player has taken what was sent to him.</summary>
    public bool IsTaken { get; init; }

    /// <summary>Something of it is still in the mail.</summary>
    public bool IsWaiting => Delivered.Count > 0 && !IsTaken;
}

/// <inheritdoc cref="EndResultSave"/>
public sealed record EndResultRecord(string TypeId, string NodeId, string Data);

/// <summary>What shows such an end needs to know.</summary>
public sealed record EndResultContext(IServiceResolver Services, object? Settings, string? Skin, string? CampaignTitleKey);
