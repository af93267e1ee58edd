using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game;

/// <summary>Lets the player choose which soul stone, or which element's shards, a reward becomes.</summary>
public sealed class PopupSelectItem : IPopupController
{
    const int Columns = 4;
    const float CellSide = 190, Gap = 16, NameHeight = 40, HeldHeight = 34;

    /// <summary>Half a row tells that there are more.</summary>
    const float RowsInSight = 3.5f;

    public required ScrollView window;
    public required Stack row;
    public Grid cells = null!;
    public required Label name, owned;
    public required TextButton take;

    public static readonly Template Template = new("Popups/SelectItem", () =>
        Popup(Texts.Get("Mail/Choose"), Wide,
            Column(32,
                Scroll(Row(0).Packed(Side.Middle).Padded(0, Gap, 0, 0).As(out var row)).As(out var window),
                Column(4, Text("", Styles.Body.Centred()).Height(48).As(out var name), Text("", Styles.Note.Centred()).Height(40).As(out var owned)),
                Primary(Texts.Get("Mail/Claim")).Letters(50).Height(140).As(out var take)))
        .As(out var popup)
        .With(new PopupSelectItem { popup = popup, window = window, row = row, name = name, owned = owned, take = take }));

    /// <param name="choice">The reward that can become any of several. Each comes as often as this one, unless its extent says otherwise: <c>10:5,11:3</c>.</param>
    public static PopupSelectItem Show(StackableItemData choice, Action<StackableItemData> onChosen)
    {
        var amounts = AmountsIn(choice.extent ?? "");
        return PopupManager.Instance.Open<PopupSelectItem>(Template, popup =>
            popup.Offer([.. from id in ChoicesFor(choice.infoId) select new StackableItemData(id, amounts.GetValueOrDefault(id, choice.quantity))], onChosen));
    }

    static IEnumerable<ItemInfo.ItemID> ChoicesFor(ItemInfo.ItemID choice) => choice == Random_Shard_Element
        ? [Shard_Fire, Shard_Water, Shard_Wood]
        : from ship in MountData.GetMountSorted() where !ship.myInfo.isExcludeFromSelectable select ItemInfo.ItemIdFromMountType(ship.mountType);

    static Dictionary<ItemInfo.ItemID, int> AmountsIn(string extent)
    {
        var amounts = new Dictionary<ItemInfo.ItemID, int>();
        foreach (var pair in extent.Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            if (pair.Split(':') is [var item, var count, ..] && int.TryParse(item, out var id) && int.TryParse(count, out var amount) && amount > 0) amounts[(ItemInfo.ItemID)id] = amount;
            else Log.Error($"A choice has an amount that cannot be read: {pair}");
        }
        return amounts;
    }

    static string NameOf(StackableItemData item) => GameInformation.instance.GetMountInfoByItemId(item.infoId)?.MountName ?? item.myInfo?.myName ?? "";

    static string Confirm(StackableItemData item) => GameInformation.instance.GetMountInfoByItemId(item.infoId) is { } ship
        ? Texts.Get("UI/SelectableSoulstonePopUpConfirm", item.quantity, ship.MountName)
        : Texts.Get("UI/SelectElementShardConfirm", item.quantity, item.myInfo?.myName ?? "");

    /// <summary>Of a ship's stones also how many its next star takes.</summary>
    static string Held(ItemInfo.ItemID item) =>
        InventoryData.CurrentQuantityOfItems(item) is { Length: > 0 } stones ? stones : Writing.Whole(DataHelper.BalanceOf(DataManager.Instance.playerData, item));

    void Offer(StackableItemData[] items, Action<StackableItemData> onChosen)
    {
        StackableItemData? chosen = null;
        Picture? ring = null;
        take.interactable = false;
        window.Height(Gap + MathF.Min(RowsInSight, (items.Length + Columns - 1) / Columns) * (CellSide + NameHeight + HeldHeight + Gap));
        // As wide as there are choices: three would be squeezed into the room of four.
        row.Holds(Grid(Math.Clamp(items.Length, 1, Columns), Gap).As(out cells));
        foreach (var item in items)
        {
            var cell = RewardCell(item.infoId, item.quantity, CellSide);
            cells.Holds(Column(0, cell, Text(NameOf(item), Styles.Small.Centred()).Size(CellSide, NameHeight), Text(Held(item.infoId), Styles.Note.Centred()).Size(CellSide, HeldHeight)));
            cell.CustomOnClick = () =>
            {
                ring.OrNull()?.SceneObject.Destroy();
                cell.Cell.Holds(ring = Image("ui/parts/chosen").Fill(-12));
                (chosen, take.interactable, name.text) = (item, true, Confirm(item));
                owned.text = $"{Texts.Get("UI/You have")} {Held(item.infoId)}";
            };
        }
        take.Tapped = () =>
        {
            Close();
            onChosen(chosen!);
        };
    }
}
