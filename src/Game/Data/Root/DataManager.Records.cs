namespace Halvane.Game;

// Each record begins when it is first asked for.
public sealed partial class DataManager
{
    public PlayerData playerData { get => Need(ref _playerData, static player => player.InitData()); set => _playerData = value; }

    public LeaderboardDataV2 leaderboardDataV2
    {
        get
        {
            var league = Need(ref _leaderboardDataV2);
            league.leaderboards ??= [];
            return league;
        }
        set => _leaderboardDataV2 = value;
    }

    public WSGetCashShopDataResponse cashShopData
    {
        get
        {
            var shop = Need(ref _cashShopData);
            shop.InitSpecialPackIfNeeded();
            return shop;
        }
        set => _cashShopData = value;
    }

    public RemindRatingData RemindRatingData => Need(ref _remindRatingData);

    public UpdateAnnouncementData updateAnnouncementData => Need(ref _updateAnnouncementData);

    public TreasureHuntV2Data TreasureHuntV2Data => Need(ref _treasureHuntV2Data);

    public FreeDailyData FreeDailyData => Need(ref _freeDailyData, static free => free.InitData());

    public LuckyWheelData LuckyWheelData => Need(ref _luckyWheelData, static wheel => wheel.InitData());

    public AdsLuckyWheelData AdsLuckyWheelData => Need(ref _adsLuckyWheelData);

    public AdditionalFeatureAnalyticCollection FeatureAnalyticCollection => Need(ref _featureAnalyticCollection);

    public PlayerSessionData PlayerSessionData => Need(ref _playerSessionData);

    public VideoAdData videoAdData => Need(ref _videoAdData);

    public AdStationData AdStationData => Need(ref _adStationData);

    public DailyStreakData DailyStreakData => Need(ref _dailyStreakData);

    public BlindBoxData BlindBoxData => Need(ref _blindBoxData);

    public DailyLoginRewardData dailyLoginRewardData => Need(ref _dailyLoginRewardData);

    public PremiumCardData PremiumCardData => Need(ref _premiumCardData);

    public ShopData shopData => Need(ref _shopData);

    public MissionData missionData => Need(ref _missionData);

    public AchievementData achievementData => Need(ref _achievementData);

    public GamePlayAdditionalRewardData GamePlayAdditionalRewardData => Need(ref _gamePlayAdditionalRewardData);

    public EndlessModeRewardData EndlessModeRewardData => Need(ref _endlessModeRewardData);

    public StoryModeData storyModeData { get => Need(ref _storyModeData, static story => story.InitData()); set => _storyModeData = value; }

    public InventoryData inventoryData { get => Need(ref _inventoryData, static inventory => inventory.InitData()); set => _inventoryData = value; }

    public MountData mountData { get => Need(ref _mountData, static ships => ships.InitData()); set => _mountData = value; }

    public PetData petData { get => Need(ref _petData, static pets => pets.InitData()); set => _petData = value; }

    public MosslingdexData mosslingdexData { get => Need(ref _mosslingdexData, static library => library.InitData()); set => _mosslingdexData = value; }

    public List<CommunityProgress> CommunityProgress { get => Need(ref _communityProgress); set => _communityProgress = value; }

    public RandomProvider randomProvider => Need(ref _randomProvider, static chance => chance.Init());

    public MailBoxData mailBoxData { get => Need(ref _mailBoxDataData); set => _mailBoxDataData = value; }

    public ThankYouLetterHistory CompensationData { get => Need(ref _compensationData, static letters => letters.InitData()); set => _compensationData = value; }

    // A record is in its place before it sets itself up, for then it may read others that look for it.
    static T Need<T>(ref T? record, Action<T>? begin = null) where T : class, new()
    {
        if (record is not null) return record;
        var made = record = new();
        begin?.Invoke(made);
        return made;
    }
}
