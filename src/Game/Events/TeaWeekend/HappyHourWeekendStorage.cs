namespace Halvane.Game;

/// <summary>Counts the days of a weekend on which the player comes by, and pays what they bring.</summary>
[UserStorage(10)]
public sealed class HappyHourWeekendStorage : BaseUserStorage
{
    const int MailSeconds = 3 * 24 * 60 * 60;

    public static readonly LiveEvent<HappyHourWeekendStorage> Event = new(static () => Instance)
    {
        icon = "events/tea/emblem",
        title = static _ => Texts.Get("Event/HappyHourWeekend/Name"), slogan = static () => Texts.Get("Event/HappyHourWeekend/Slogan"),
        isOpen = static weekend => weekend.CanShow && IsUnlocked,
        hasNews = static weekend => weekend.Data.CanReceiveReward,
        timeLeft = static _ => TimeLeft,
        turn = QueueShowUI.UIType.HappyHourWeekend,
        comesUp = static weekend => weekend.Data.CanReceiveReward && !weekend.hasComeUp,
        show = static (weekend, _, onClosed) =>
        {
            weekend.hasComeUp = true;
            HappyHourWeekend.Show(onClosed);
        },
    };

    HappyHourWeekendData? data;

    /// <summary>It comes up by itself once in a run of the game.</summary>
    bool hasComeUp;

    public static HappyHourWeekendStorage Instance => StorageHelper.Instance.GetStorage<HappyHourWeekendStorage>()!;

    public override string FileName => "HappyHourWeekendStorageData";

    public override string FileName3 => "HappyHourWeekendStorageDataV3";

    public override object? SerializedObject => data;

    public HappyHourWeekendData Data => data ??= new();

    public bool CanShow => !IsNotInWeekend(Now);

    public static TimeSpan TimeLeft => DateTimeHelper.Instance.NextResetWeekSanFranciscoTime - Now;

    /// <summary>What the player can take, as it is worth something to him now.</summary>
    public List<WSRewardData> Owed
    {
        get
        {
            var (pack, days) = (Data.Pack, Data.Pack.WeekendRewardInfos);
            if (!Data.CanReceiveReward) return [];
            return [.. days.Take(Data.CheckInCount).Skip(Data.ReceiveRewardCount).Concat(Data.CheckInCount == days.Count ? pack.SpecialReward : []).Select(pack.ExchangeTokenRewardIfToken)];
        }
    }

    static bool IsUnlocked => DataManager.Instance.storyModeData.currentMap >= GameInformation.instance.StageUnlockHappyHourWeekend;

    static DateTime Now => DateTimeHelper.Instance.GetTimeNowSanFrancisco();

    /// <summary>A weekend is the game's days from Friday to Sunday.</summary>
    public static bool IsNotInWeekend(DateTime sanFranciscoTime) => DayOf(sanFranciscoTime).DayOfWeek is not (DayOfWeek.Friday or DayOfWeek.Saturday or DayOfWeek.Sunday);

    public override void ValidateData()
    {
        // A new day is told in a moment, and counts then.
        if (!DateTimeHelper.Instance.IsLoggedInNewDaySanFranciscoTime && (Data.CheckInCount == 0 || !CanShow)) HandleData();
    }

    public override void ResetOnNewDay() => HandleData();

    /// <summary>Gives what the player can take.</summary>
    public List<WSRewardData> Claim()
    {
        var owed = Owed;
        Data.ReceiveRewardCount = Data.CheckInCount;
        return Rewards.Give(owed, "the tea weekend");
    }

    /// <summary>The player has come by.</summary>
    void HandleData()
    {
        var now = Now;
        if (IsNotInWeekend(now))
        {
            if (TrustedTime.Current.MaySettle) AddRewardLastWeekendToMail();
            return;
        }
        if (Data.PreviousFridayTimeInTicks == 0 || FridayOf(now) != FridayOf(new(Data.PreviousFridayTimeInTicks)))
        {
            // Who was away since the last weekend hasn't had its mail yet.
            AddRewardLastWeekendToMail();
            if (Data.PreviousFridayTimeInTicks != 0) Data.RewardPackIndex = 1 - Data.RewardPackIndex;
            (Data.PreviousFridayTimeInTicks, Data.CheckInCount, Data.ReceiveRewardCount) = (now.Ticks, 0, 0);
        }
        Data.CheckInCount = (short)Math.Min(Data.CheckInCount + 1, Data.Pack.WeekendRewardInfos.Count);
        LiveEvents.Tell();
    }

    /// <summary>Sends what was left on the table, also to newcomers, who can't sit down at it yet.</summary>
    void AddRewardLastWeekendToMail()
    {
        if (Owed is { Count: > 0 } owed)
            DataManager.Instance.mailBoxData.CreateAndAddNewMail($"{Guid.NewGuid()}",
                MailTexts.Localized("UI/MailWeekendThankYou_Title"), MailTexts.Localized("UI/MailWeekendThankYou_Desc"), MailDetail.MailType.WeekendThanks, owed, MailSeconds);
        Data.ReceiveRewardCount = Data.CheckInCount;
    }

    static DateTime DayOf(DateTime time) => (time - DateTimeHelper.Instance.OffsetResetTimeSanFrancisco).Date;

    static DateTime FridayOf(DateTime time) => DayOf(time).AddDays(-((int)DayOf(time).DayOfWeek + 2) % 7);

    protected override void ResetToDefaultValue() => data = new();

    protected override void OnLoadDataJson(string json) => data = JsonFieldOnlyMapper.ToObject<HappyHourWeekendData>(json);
}
