using static Halvane.Game.ItemInfo.ItemID;
using static Halvane.Game.PriceInfo;

namespace Halvane.Game;

/// <summary>The player has got some of an item, or less than nothing: spent it.</summary>
public readonly record struct MissionResourcesMessage(ItemInfo.ItemID ItemID, int Amount) : IMissionMessage;

/// <summary>
/// The one place where the player's currencies and counted items change, so that whoever shows or counts them hears of it.
/// Whoever spends asks first whether it is enough, and saves afterwards.
/// </summary>
public static partial class DataHelper
{
    public static void UpdateBalance(PlayerData? player, ItemInfo.ItemID item, int amount)
    {
        if (player is null || item == none) return;
        if (item == ThreadOfFate_Exp)
        {
            ThreadOfFateStorage.Instance.Data._threadOfFateEventPassData.AddExperience(amount);
        }
        else
        {
            Change(player, item, amount);
            MessageBroker.Default.Publish(new MsgUpdateBalance(item, amount, BalanceOf(player, item)));
        }
        if (amount != 0) MissionHandler.SendMessage(new MissionResourcesMessage(item, amount));
    }

    /// <summary>The same for a price. Adverts, gifts and real money are no balance of the player's: they change none.</summary>
    public static void UpdateBalance(PlayerData? player, Currency currency, int amount) => UpdateBalance(player, CurrencyToItemId(currency), amount);

    /// <summary>Brings a balance to what the server says it is.</summary>
    public static void SetBalance(PlayerData? player, ItemInfo.ItemID item, int amount)
    {
        if (player is not null && amount >= 0) UpdateBalance(player, item, PlayerData.Sum(amount, -BalanceOf(player, item)));
    }

    public static bool IsEnoughBalance(PlayerData? player, ItemInfo.ItemID item, double amount)
    {
        if (player is null) return false;
        if (item is gold or diamond or Shard_Fire or Shard_Water or Shard_Wood) return BalanceOf(player, item) >= amount;
        Log.Error("Not Define Yet!");
        return false;
    }

    public static bool IsEnoughBalance(PlayerData? player, Currency currency, double amount)
    {
        if (player is null) return false;
        if (currency is Currency.ads or Currency.free or Currency.iap) return true;
        if (CurrencyToItemId(currency) is var item and not none) return BalanceOf(player, item) >= amount;
        Log.Error("Not Define Yet!");
        return false;
    }

    public static int GetBalance(PlayerData? player, Currency currency)
    {
        if (player is null) return 0;
        if (CurrencyToItemId(currency) is var item and not none) return BalanceOf(player, item);
        Log.Error("This currency can't get amount");
        return 0;
    }

    public static int BalanceOf(PlayerData player, ItemInfo.ItemID item) => item switch
    {
        gold or goldCollected => player.gold,
        diamond => player.diamond,
        socialPoint => player.socialPoint,
        medal => player.medal,
        EventBlindBoxTicket => player.BlindBoxTicket,
        _ => player.GetStackableItemNum(item),
    };

    static void Change(PlayerData player, ItemInfo.ItemID item, int amount)
    {
        var balance = PlayerData.Sum(BalanceOf(player, item), amount);
        switch (item)
        {
            case gold or goldCollected: player.gold = balance; break;
            case diamond: player.Diamond = balance; break;
            case socialPoint: player.socialPoint = balance; break;
            case medal: player.medal = balance; break;
            case EventBlindBoxTicket: player.BlindBoxTicket = balance; break;
            default: player.AddStackableItemNum(item, amount, true); break;
        }
    }
}
