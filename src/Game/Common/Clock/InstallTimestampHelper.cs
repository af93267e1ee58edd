using System.Globalization;

namespace Halvane.Game;

/// <summary>Knows when the player began on this device, for what is reported about purchases.</summary>
public static class InstallTimestampHelper
{
    [OfDevice] const string InstallTimestampKey = "install_timestamp";

    /// <summary>In Unix milliseconds; −1 when nobody knows.</summary>
    public static long GetInstallTimestamp()
    {
        try
        {
            if (long.TryParse(StoredSettings.GetString(InstallTimestampKey), CultureInfo.InvariantCulture, out var stored) && IsSaneInstallTimestampMs(stored)) return stored;
            // The player's folder is made when the game first runs.
            var began = new DateTimeOffset(Directory.GetCreationTimeUtc(World.Current.Lasting<DataFolder>().Root)).ToUnixTimeMilliseconds();
            if (!IsSaneInstallTimestampMs(began)) return -1;
            StoredSettings.SetString(InstallTimestampKey, began.ToString(CultureInfo.InvariantCulture));
            StoredSettings.Save();
            return began;
        }
        catch (Exception fault)
        {
            ExceptionLogger.LogException(fault);
            return -1;
        }
    }

    /// <summary>Whether it lies in this millennium, and no more than a day ahead of the device's clock.</summary>
    public static bool IsSaneInstallTimestampMs(long tsMs) =>
        tsMs >= new DateTimeOffset(2000, 1, 1, 0, 0, 0, default).ToUnixTimeMilliseconds() && tsMs <= DeviceClock.UtcNow.AddDays(1).ToUnixTimeMilliseconds();
}
