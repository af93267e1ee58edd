using static Halvane.Game.RemoteConfigKey;

namespace Halvane.Game;

/// <summary>The piggy bank's rules that are the same for all its levels.</summary>
public sealed class SOPiggyBankConfig
{
    const string SeenFull = "piggy_bank_noti_button_session", SeenAd = "piggy_bank_noti_watch_ad_session";

    /// <summary>The story maps from which on it is there, and from which on it may come up by itself.</summary>
    public int _stageUnlockIcon = 5, _stageUnlockPopup = 5;

    /// <summary>Diamonds that must have come in since the player was last told.</summary>
    public float _minThresholdSpentShowNotification = 200;

    public float _stealRatio = 0.02f;

    static PlayerData Player => DataManager.Instance.playerData;

    /// <summary>How much of what a bank can hold may be taken out once a day.</summary>
    public float StealRatio => _stealRatio;

    public static bool EnablePiggyRV => BackendServices.GetIntValueRemoteConfig(kenablePiggyRV) == 1;

    public static int MaxPiggyAdsPerDay => BackendServices.GetIntValueRemoteConfig(kmaxPiggyAdsPerDay);

    /// <summary>Diamonds that a video puts into the bank.</summary>
    public static int PiggyAdsEarn => BackendServices.GetIntValueRemoteConfig(kPiggyAdsEarn);

    public bool IsIconUnlocked(StoryModeData story) => story.currentMap >= _stageUnlockIcon;

    public bool CanReceiveDiamond(StoryModeData story) => IsIconUnlocked(story);

    public bool IsPopupEnabled(StoryModeData story) => story.currentMap >= _stageUnlockPopup;

    public bool IsSpentEnoughForNotiView(float spent) => spent >= _minThresholdSpentShowNotification;

    // Each of these is news once in a session, until the player has seen the bank.

    public bool CanShowFullNotification => Player.IsPiggyBankFull && IsNews(SeenFull);

    public void UpdateSessionShowFullNotification()
    {
        if (CanShowFullNotification) StoredSettings.SetInt(SeenFull, Player.sessionCount);
    }

    public bool CanShowWatchAdNotification => Player.CanWatchAdToGetPiggyBankPoints && IsNews(SeenAd);

    public void UpdateSessionShowWatchAdNotification()
    {
        if (CanShowWatchAdNotification) StoredSettings.SetInt(SeenAd, Player.sessionCount);
    }

    static bool IsNews(string key) => MetaEvent_20_Data.Current is not { IsTooLate: true } && StoredSettings.GetInt(key, -1) < Player.sessionCount;
}

public sealed partial class GameInformation
{
    public SOPiggyBankConfig PiggyBankConfig { get; } = new();
}
