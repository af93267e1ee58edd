using Newtonsoft.Json;

namespace Halvane.Game;

/// <summary>
/// The piggy bank: it saves a share of the diamonds that the player spends, and he can buy what it holds. Each that he breaks
/// is followed by a larger one. How far he is, his own data know.
/// </summary>
public sealed class MetaEvent_20_Data : IEventData
{
    public static readonly MetaEvent<MetaEvent_20_Data> Event = new(Type.MetaEvent_20, RemoteConfigKey.kValueMetaEvent20PiggyBank, static hub => ref hub._metaEventPiggyBank)
    {
        screen = ScreenID.PiggyBank, icon = "piggy", isOffer = true,
        // A number on the first would ask how many there are.
        title = static bank => Texts.Get("Events/PiggyBank_Title") + (Math.Min(Player.piggyLevelIndex + 1, bank.MaxPiggyLevel) is > 1 and var number ? $" {number}" : ""),
        isOpen = static bank => Rules.IsIconUnlocked(DataManager.Instance.storyModeData) && !bank.IsEventFinished,
        notice = static _ => Rules.CanShowFullNotification ? Texts.Get("Events/PiggyBank_Full") : Rules.CanShowWatchAdNotification ? $"+{SOPiggyBankConfig.PiggyAdsEarn}" : "",
        turn = QueueShowUI.UIType.PiggyBank, comesUp = static bank => bank.HasBegunAnew() || HasBecomeFull(),
        visits = ("piggy_bank", static hub => hub.EventPiggyBankFeatureAnalyticData),
        show = static (_, isPrompted, onClosed) => PiggyBankUIController.Show(isPrompted, onClosed),
        announced = static () => EventRuns.EachMonth("piggy-bank", new FireBase_MetaEvent_20_Value { piggyConfig = Banks }),
    };

    /// <summary>As this build brings them along. Each holds more than the last, and more for its price.</summary>
    static List<PiggyConfigData> Banks =>
    [
        new() { level = 1, diamondLimit = 480, percentOfDiamondSaved = 30, vipPoint = 20, multiplyValue = 2, iapPackId = Constant.kIAPPiggyBank_lv1a },
        new() { level = 2, diamondLimit = 1650, percentOfDiamondSaved = 40, vipPoint = 50, multiplyValue = 3, iapPackId = Constant.kIAPPiggyBank_lv2a },
        new() { level = 3, diamondLimit = 4800, percentOfDiamondSaved = 50, vipPoint = 100, multiplyValue = 4, iapPackId = Constant.kIAPPiggyBank_lv3a },
    ];

    /// <summary>Of so many diamonds that a bank has saved and nobody has bought, one is the player's own in the end.</summary>
    const int SavedForOne = 20;

    const string ShownRun = "EVENT_PIGGY_START_TIME";

    /// <summary>A bank was bought after the last one.</summary>
    public bool didBuyPiggyBank;

    public float diamondSaved;
    public List<PiggyConfigData> listConfigs = [];

    /// <summary>What the bank held when the player was last told of it; -1 before that.</summary>
    [JsonMapperIgnore] public float LastNotifiedSpent = -1;

    public static MetaEvent_20_Data? Current => Event.Current;

    static PlayerData Player => DataManager.Instance.playerData;

    static SOPiggyBankConfig Rules => GameInformation.instance.PiggyBankConfig;

    public override bool MaySettle => TrustedTime.Current.MaySettlePaid;

    public int MaxPiggyLevel => listConfigs.Count;

    public bool IsEventFinished => didBuyPiggyBank || DataManager.Instance.playerData.piggyLevelIndex >= MaxPiggyLevel;

    /// <summary>Whether the player's pocket money can't be enough before it goes: what he still puts into it then is lost.</summary>
    public bool IsTooLate => !new PriceInfo(PriceInfo.Currency.iap, 0, IAPPackId(Player.piggyLevelIndex)).CanBeSavedUpIn(RemainedTimeSpan);

    public int DiamondLimit(int levelIdx) => At(levelIdx)?.diamondLimit ?? 0;

    public int PercentOfDiamondSaved(int levelIdx) => At(levelIdx)?.percentOfDiamondSaved ?? 0;

    public string IAPPackId(int levelIdx) => At(levelIdx)?.iapPackId ?? "";

    /// <summary>The bank of a level, or the one nearest to it.</summary>
    public PiggyConfigData? Nearest(int levelIdx) => At(Math.Clamp(levelIdx, 0, Math.Max(0, MaxPiggyLevel - 1)));

    /// <summary>What the bank can hold that the store sells under a name, whether or not it is there now.</summary>
    public static int LimitOf(string packId) => (Current?.listConfigs ?? []).Concat(Banks).FirstOrDefault(bank => bank.iapPackId == packId)?.diamondLimit ?? 0;

    /// <summary>The VIP points that come with a bank; -1 while there are none.</summary>
    public static int GetVipPointPiggyBank(int level) => Current?.Nearest(level)?.vipPoint ?? -1;

    public void ResetLastSpentForNotiView() => LastNotifiedSpent = 0;

    /// <summary>Tells the player how full the bank is, but not of every little gain.</summary>
    public void CheckToSpawnNotiView(bool isFirstTimeFull, float levelSpent, float levelLimit)
    {
        if (IsTooLate) return;
        if (LastNotifiedSpent > 0 && !isFirstTimeFull && !GameInformation.instance.PiggyBankConfig.IsSpentEnoughForNotiView(levelSpent - LastNotifiedSpent)) return;
        MessageBroker.Default.Publish(new HeadUpNotification.MsgRequestNotice(HeadUpNotification.ENoticeType.PiggyBank, Texts.Get("Events/PiggyBank_Title"),
            (int)MathF.Round(Math.Min(levelSpent, levelLimit)), (int)MathF.Round(levelLimit)));
        LastNotifiedSpent = levelSpent;
    }

    public override IEnumerable<Leftover> Leftovers => [new(Texts.Get("Events/PiggyBank_Saved"), Player.WholePiggyDiamonds, ItemInfo.ItemID.diamond, Player.WholePiggyDiamonds / SavedForOne)];

    /// <summary>The next run begins with the smallest bank, and it is empty.</summary>
    public override Task TaskValidateDataOnInActive()
    {
        (Player.piggyLevelIndex, Player.listPiggySpent) = (0, []);
        return Task.CompletedTask;
    }

    public override void OnDiamondsSpent(int amount)
    {
        if (Player.IsPiggyBankActive) Player.UpdatePiggyBalance((float)amount * PercentOfDiamondSaved(Player.piggyLevelIndex) / 100);
    }

    protected override void InitDataFromJsonString(string json)
    {
        if (json != "") listConfigs = JsonConvert.DeserializeObject<FireBase_MetaEvent_20_Value>(json)?.piggyConfig ?? [];
    }

    /// <summary>Once for each of its runs.</summary>
    bool HasBegunAnew()
    {
        var run = timeToActive.ToString("dd/MM/yyyy");
        if (!Rules.IsPopupEnabled(DataManager.Instance.storyModeData) || StoredSettings.GetString(ShownRun) == run) return false;
        StoredSettings.SetString(ShownRun, run);
        return true;
    }

    /// <summary>Once each time that it has become full.</summary>
    static bool HasBecomeFull()
    {
        if (!Rules.IsPopupEnabled(DataManager.Instance.storyModeData)) return false;
        if (!HomePanelController.WillShowPiggyBankUi || Player is not { IsPiggyBankActive: true, IsPiggyBankFull: true } || Current is { IsTooLate: true }) return false;
        HomePanelController.WillShowPiggyBankUi = false;
        return true;
    }

    PiggyConfigData? At(int level) => listConfigs.ElementAtOrDefault(level);
}

public sealed partial class MetaEventHubData
{
    public MetaEvent_20_Data? _metaEventPiggyBank;
    public FeatureAnalyticSerializableData? _piggyBankFeatureAnalytic;

    public FeatureAnalyticSerializableData EventPiggyBankFeatureAnalyticData => _piggyBankFeatureAnalytic ??= new();
}

/// <summary>One of the banks.</summary>
public sealed class PiggyConfigData
{
    public int level;

    /// <summary>What it can hold.</summary>
    public int diamondLimit;

    /// <summary>How much of what the player spends goes into it.</summary>
    public int percentOfDiamondSaved;

    public int vipPoint;

    /// <summary>How many times more it gives than the shop does for its price.</summary>
    public float multiplyValue;

    public string iapPackId = "";
}

public sealed class FireBase_MetaEvent_20_Value : FireBase_Event_Value
{
    public List<PiggyConfigData>? piggyConfig;
}
