namespace Halvane.Game;

/// <summary>The player's season: its dates, and how far its points have led. Seasons of two weeks follow one another without a break.</summary>
public sealed partial class SeasonPassData
{
    const int WEEK_CYCLE = 2, DAYS_IN_WEEK = 7, TotalDaysInCycle_NewBattlePasss = WEEK_CYCLE * DAYS_IN_WEEK;

    public bool paid, paidSuperPremium;

    /// <summary>When the player's present season was set up.</summary>
    public DateTime dateStart;

    /// <summary>When its later weeks begin, and its end.</summary>
    public List<DateTime>? refreshDates;
    public int currentStep = 1, maxStep = 30;
    public int currentPoint, maxPoint = 100;
    public int ID, seasonIndex;

    /// <summary>Begun and not yet shown.</summary>
    public bool reset;

    [JsonMapperIgnore] public Action<SeasonPassData>? onPointsChanged;

    /// <summary>A Friday, at the hour at which days turn.</summary>
    public DateTime DateStartNewBattlePass => new DateTime(2024, 8, 9, 9, 0, 0) + DateTimeHelper.Instance.TimeZoneOffsetTimeSpan;

    public int CompletedCycle_NewBattlePass => (int)Math.Floor((Now - DateStartNewBattlePass).TotalDays / TotalDaysInCycle_NewBattlePasss);

    static DateTime Now => DateTimeHelper.Instance.GetTimeNow();

    static DateTime End { get => DataManager.Instance.nextSeasonPassDate; set => DataManager.Instance.nextSeasonPassDate = value; }

    public DateTime GetLatestStartDate_NewBattlePass() => DateStartNewBattlePass.AddDays(CompletedCycle_NewBattlePass * TotalDaysInCycle_NewBattlePasss);

    /// <summary>Whether it is over, was never set up, or has a wrong end.</summary>
    public bool IsOutDate() => !IsSetUp || Now > End || IsMisdated;

    /// <summary>An end further off than a season was reckoned by a clock that ran ahead.</summary>
    public bool IsMisdated => IsSetUp && GetRemainTime().TotalDays > TotalDaysInCycle_NewBattlePasss;

    bool IsSetUp => End != default && dateStart != default;

    /// <summary>Whether the season that is due may begin now.</summary>
    public bool CanTurn => IsOutDate() && (!IsSetUp || TrustedTime.Current.MaySettlePaid);

    public TimeSpan GetRemainTime() => End - Now;

    /// <summary>From 1; the missions of so many weeks are open.</summary>
    public int GetCurrentWeek() => (Now - GetLatestStartDate_NewBattlePass()).Days / DAYS_IN_WEEK % WEEK_CYCLE + 1;

    public int GetMaxWeekCount() => WEEK_CYCLE;

    public bool IsLastWeek() => GetRemainTime().TotalDays <= DAYS_IN_WEEK;

    /// <summary>How long it takes until a week begins; for one that has begun, until the season ends.</summary>
    public TimeSpan GetWeekRemainTime(int week) =>
        week == 1 ? TimeSpan.Zero : (!IsLastWeek() && refreshDates is { } dates && week >= 2 && dates.Count >= week ? dates[week - 2] : End) - Now;

    /// <summary>Begins the season that is due.</summary>
    /// <param name="onStarted">Before the old one is forgotten.</param>
    public void Reset(Action? onStarted = null, Action? onFinished = null)
    {
        onStarted?.Invoke();
        (currentStep, currentPoint, paid, paidSuperPremium) = (0, 0, false, false);
        ResetDateTime_NewBattlePass(Now);
        ChooseRewards();
        ID++;
        reset = true;
        onFinished?.Invoke();
        DataManager.Instance.playerData.ResetAllPerks();
        // The first level is a gift.
        AddPoints(maxPoint);
        MessageBroker.Default.Publish(new MsgResetSeasonPassPoint());
    }

    public void ResetDateTime_NewBattlePass(DateTime now)
    {
        dateStart = now;
        var start = GetLatestStartDate_NewBattlePass();
        refreshDates = [.. Enumerable.Range(1, WEEK_CYCLE).Select(week => start.AddDays(week * DAYS_IN_WEEK))];
        End = refreshDates[^1];
    }

    public void ConsumeResetFlag(Action? onConsumeReset = null)
    {
        if (!reset) return;
        onConsumeReset?.Invoke();
        reset = false;
    }
}
