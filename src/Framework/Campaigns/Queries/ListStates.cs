namespace Halvane.Framework;

public enum CampaignListKind { Live, Locked, Scheduled }

public enum CampaignListAction { None, Go, Result }

/// <summary>One of the game's own events, beside which campaigns stand in lists.</summary>
/// <param name="IsPinned">Stands before everything else.</param>
public sealed record GameEventState(string Id, CampaignListKind Kind, DateTime StartUtc, DateTime EndUtc, int Badge = 0, int UnlockStage = 0, bool IsPinned = false)
{
    public DateTime ListTimeUtc => Kind == CampaignListKind.Scheduled ? StartUtc : EndUtc;
}

/// <summary>A row in the list of events: a campaign, what a past one has brought, or an event of the game.</summary>
public sealed class CampaignListEntryState
{
    public CampaignListEntryState(CampaignRuntime campaign, CampaignListKind kind, CampaignCountdownKind countdown, TimeSpan timeLeft) =>
        (Campaign, Kind, Countdown, TimeLeft) = (campaign, kind, countdown, timeLeft);

    public CampaignListEntryState(CampaignResult result) => Result = result;

    public CampaignListEntryState(GameEventState gameEvent, CampaignCountdownKind countdown, TimeSpan timeLeft) =>
        (GameEvent, Kind, Countdown, TimeLeft) = (gameEvent, gameEvent.Kind, countdown, timeLeft);

    public CampaignRuntime? Campaign { get; }
    public CampaignResult? Result { get; }
    public GameEventState? GameEvent { get; }
    public CampaignListKind Kind { get; }
    public CampaignCountdownKind Countdown { get; }
    public TimeSpan TimeLeft { get; }

    public string Id => Campaign?.CampaignId ?? Result?.CampaignId ?? GameEvent!.Id;
    public int Badge => Result is not null ? Result.IsEmpty || Result.IsTaken ? 0 : 1 : Kind != CampaignListKind.Live ? 0 : Campaign?.EntryBadge ?? GameEvent!.Badge;
    public bool IsTappable => Kind != CampaignListKind.Scheduled;
    public CampaignListAction Action => Result is not null ? CampaignListAction.Result : Kind == CampaignListKind.Live ? CampaignListAction.Go : CampaignListAction.None;
}

/// <summary>What the one button shows that stands for all campaigns.</summary>
public sealed record CampaignSummaryState(bool IsShown, int Badge, CampaignRuntime? EndingFirst, DateTime? EndingFirstUtc)
{
    public CampaignSummaryState(bool isShown, int badge, CampaignRuntime? endingFirst) : this(isShown, badge, endingFirst, endingFirst?.EndUtc) { }

    public bool HasRedDot => IsShown && Badge > 0;
}

public enum HudEntryMode { ButtonPerCampaign, OneButtonWithList }

/// <summary>How campaigns stand on the home screen, as the feed wants it.</summary>
public static class HudEntry
{
    public const string FeedModePerCampaign = "buttonPerCampaign", FeedModeList = "oneButtonWithList";

    public static HudEntryMode Mode(FeedSettings? settings, HudEntryMode fallback) => settings?.EntryMode switch
    {
        FeedModePerCampaign => HudEntryMode.ButtonPerCampaign,
        FeedModeList => HudEntryMode.OneButtonWithList,
        _ => fallback,
    };

    public static bool IsUnlocked(FeedSettings? settings, IEligibilityService? eligibility)
    {
        if (settings is not { HubUnlockStage: > 0 }) return true;
        try
        {
            return eligibility?.IsStageReached(settings.HubUnlockStage) is true;
        }
        catch (Exception)
        {
            return false;
        }
    }
}
