namespace Halvane.Framework;

/// <summary>How the runtime goes about things. All times are seconds, and at least one.</summary>
public sealed class ModuleRuntimeOptions
{
    /// <summary>When the game's day begins, after midnight UTC.</summary>
    public long DayResetOffsetSeconds;

    /// <summary>How far a clock that may have been turned can run ahead of the last certain time.</summary>
    public long MaxUntrustedClockLeadSeconds = 172800;

    public long EligibilityRecheckSeconds = 60, StageRecheckSeconds = 5;

    /// <summary>How far the player must have come before there are campaigns at all.</summary>
    public Func<int>? HubUnlockStage;

    public long PendingGrantRetrySeconds = 60, SettlementRetrySeconds = 60, PersistIntervalSeconds = 10;

    /// <summary>So often may a module's handlers fail before it is stopped.</summary>
    public int MaxHandlerFailures = 3;

    /// <summary>Says something to the player in passing.</summary>
    public Action<string>? ShowMessage;

    /// <summary>What is said when the module breaks that the player is looking at.</summary>
    public string UnavailableMessageKey = "zovozivav.unavailable", UnavailableMessage = "Event temporarily unavailable";
}
