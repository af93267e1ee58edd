namespace Halvane.Game;

/// <summary>
/// What the game's screens are made of beside the plain parts: each knows about rewards, prices or the player's purse.
/// </summary>
public static class Widgets
{
    /// <summary>A reward that tells about itself when it is tapped. Its owner says which.</summary>
    public static RewardCellNewController RewardCell(float side = 176) => Cell(side).With(new RewardCellNewController());

    public static RewardCellNewController RewardCell(WSRewardData reward, float side = 176) => RewardCell(side).SetData(reward);

    public static RewardCellNewController RewardCell(ItemInfo.ItemID item, int quantity, float side = 176) => RewardCell(side).SetData(item, quantity);

    /// <summary>As many stars as something has, each so large.</summary>
    public static StarsHelper Stars(float size, int count = 0)
    {
        var row = Row(-size / 8, Many(5, () => Icon("star", size), out var stars)).Height(size).With(new StarsHelper { stars = stars });
        row.Show(count);
        return row;
    }

    /// <summary>How much the player has of something, kept up to date; its plus leads to more.</summary>
    public static CurrencyBinder CurrencyChip(ItemInfo.ItemID item, bool hasMore = true)
    {
        var chip = Chip(CurrencyBinder.IconOf(item), "", hasMore);
        return chip.With(new CurrencyBinder { chip = chip, item = item });
    }

    /// <summary>A button that sells something: <c>PriceButton(Primary("Buy"), price)</c>.</summary>
    public static ButtonWithPrice PriceButton(TextButton button, PriceInfo? price = null)
    {
        var made = button.With(new ButtonWithPrice());
        return price is null ? made : made.SetPrice(price);
    }
}
