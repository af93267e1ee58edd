using System.Globalization;

namespace Halvane.Game;

// When the player was here last. Daily and weekly things ask it whether they begin anew.
public sealed partial class DateTimeHelper
{
    const string
        KEY_CURRENT_DATE_LOGIN = "key_current_date_login_new",
        KEY_LAST_DATE_LOGIN = "key_last_date_login_new",
        KEY_CACHED_LAST_DATE_LOGIN = "key_cached_last_date_login",
        FORMAT_SAVE_DATE_ISO = "O";

    /// <summary>Whether the player comes back on another game day than the last time, or for the first time.</summary>
    public bool IsLoggedInNewDaySanFranciscoTime => IsNewDaySanFranciscoTime(LastDay);

    public bool IsLoggedInNewWeekSanFranciscoTime => IsNewWeekSanFranciscoTime(LastDay);

    public bool IsLoggedInNewMonthSanFranciscoTime => IsNewMonthSanFranciscoTime(LastDay);

    public bool IsLoginInNewDay => IsLoggedInNewDaySanFranciscoTime;

    /// <summary>The last day that the player's things have begun. Saves that don't know it yet go by the last visit.</summary>
    DateTime LastDay => DataManager.Instance is { lastBegunDay: var begun } && !begun.IsMinDateTime() ? begun : LastDateLoginPrefs;

    /// <summary>When the player was here before this time.</summary>
    public DateTime LastVisit => LastDateLoginPrefs;

    /// <summary>When the game last noted that the player was here, on this device.</summary>
    internal static DateTime? LastNotedUtc => Stored(KEY_CURRENT_DATE_LOGIN)?.AddHours(-BASE_UTC_HOUR_OFFSET);

    DateTime CurrentDateLoginPrefs
    {
        get
        {
            if (Stored(KEY_CURRENT_DATE_LOGIN) is { } stored) return stored;
            return CurrentDateLoginPrefs = GetTimeNow();
        }
        set => Store(KEY_CURRENT_DATE_LOGIN, value);
    }

    DateTime LastDateLoginPrefs
    {
        get => Stored(KEY_CACHED_LAST_DATE_LOGIN) ?? Stored(KEY_LAST_DATE_LOGIN) ?? DateTime.MinValue;
        set => Store(KEY_LAST_DATE_LOGIN, value);
    }

    static DateTime CurrentDateLoginData
    {
        get => DataManager.Instance?.lastLogedInDate ?? default;
        set => DataManager.Instance?.lastLogedInDate = value;
    }

    public void SaveCurrentDateLogin(DateTime savedTime)
    {
        CurrentDateLoginData = savedTime;
        CurrentDateLoginPrefs = savedTime;
    }

    /// <summary>Goes on where another account's owner was last, and starts the game's day over.</summary>
    public void LoadTimeFromAccount(DateTime savedTime)
    {
        if (!savedTime.IsMinDateTime())
        {
            SaveCurrentDateLogin(savedTime);
            LastDateLoginPrefs = savedTime;
            Store(KEY_CACHED_LAST_DATE_LOGIN, savedTime);
        }
        SetupTimers();
    }

    static DateTime? Stored(string key) =>
        DateTime.TryParseExact(StoredSettings.GetString(key), FORMAT_SAVE_DATE_ISO, CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out var date) ? date : null;

    static void Store(string key, DateTime date)
    {
        StoredSettings.SetString(key, date.ToString(FORMAT_SAVE_DATE_ISO, CultureInfo.InvariantCulture));
        StoredSettings.Save();
    }

    /// <summary>
    /// Holds the last login still while the player's data is brought up to date, during which the current one is written
    /// anew. Afterwards the last login is the one that was saved with that data.
    /// </summary>
    public sealed class DisposableCachedLastDateLogin : IDisposable
    {
        readonly DateTime _cachedLastDateLogin;

        public DisposableCachedLastDateLogin()
        {
            var clock = Instance;
            if (Stored(KEY_CACHED_LAST_DATE_LOGIN) is null) Store(KEY_CACHED_LAST_DATE_LOGIN, clock.CurrentDateLoginPrefs);
            _cachedLastDateLogin = CurrentDateLoginData;
        }

        public void Dispose()
        {
            try
            {
                if (Instance is { } clock) clock.LastDateLoginPrefs = _cachedLastDateLogin;
                StoredSettings.DeleteKey(KEY_CACHED_LAST_DATE_LOGIN);
                StoredSettings.Save();
            }
            catch (Exception fault)
            {
                ExceptionLogger.LogException(fault);
            }
        }
    }
}
