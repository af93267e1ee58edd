/*
 * Keeps how many free uses of each type are left today, in rows that the remote configuration
 * supplies. A new day replaces the rows as a whole; callers then ask what remains and take from it
 * with Minus, which also saves. A type without a row has none left.
 */
namespace Halvane.Game;

/// <summary>What can be had for free a few times a day, and how often still today.</summary>
public sealed class FreeDailyData : IDaily
{
    public enum FreeDailyType { None, GoldShop, DiamondShop, LuckyWheel, Patrol }

    public sealed class RowFreeDailyData
    {
        /// <summary>The name of a <see cref="FreeDailyType"/>.</summary>
        public string type = "";

        public int num;
    }

    public List<RowFreeDailyData>? lists = [];

    public void InitData()
    {
        // Emptied first, so that a failed read leaves nothing free here, while on a later day it
        // leaves the old counts.
        lists = [];
        ResetOnNewDay();
    }

    public void OnNewDay(MsgOnNewDateSanFranciscoTime date) => ResetOnNewDay();

    public void ResetOnNewDay()
    {
        // What can't be read changes nothing.
        ExceptionLogger.Guard(() =>
        {
            if (BackendServices.GetValueRemoteConfig(RemoteConfigKey.kFreeDailyData) is { Length: > 0 } told && JsonFieldOnlyMapper.ToObject<FreeDailyData>(told)?.lists is { } rows) lists = rows;
        });
        MessageBroker.Default.Publish(new MsgRefreshShopTab(ShopPanelController.ShopTabId.Gold));
        MessageBroker.Default.Publish(new MsgRefreshShopTab(ShopPanelController.ShopTabId.Diamond));
    }

    public bool IsFreeDaily(FreeDailyType type) => GetFreeDailyRemain(type) > 0;

    public int GetFreeDailyRemain(FreeDailyType type) => Row(type)?.num ?? 0;

    public void Minus(FreeDailyType type, int amount = 1)
    {
        if (Row(type) is { num: > 0 } row) row.num -= amount;
        DataManager.ExecuteSave();
    }

    /// <summary>
    /// Matches the enum member's name as text, so renaming a member loses its rows.
    /// </summary>
    RowFreeDailyData? Row(FreeDailyType type) => lists?.Find(row => row.type == $"{type}");
}
