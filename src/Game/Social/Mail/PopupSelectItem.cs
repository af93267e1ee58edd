using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game;

/// <summary>Lets the player choose which soul stone, or which element's shards, a reward becomes.</summary>
public sealed class PopupSelectItem : IPopupController
{
    const int Columns = 4, RowsInSight = 4;
    const float CellSide = 190, Gap = 16;

    public required ScrollView window;
    public required Grid cells;
    public required Label name;
    public required TextButton take;

    public static readonly Template Template = new("Popups/SelectItem", () =>
        Popup(Texts.Get("Mail/Choose"), Wide,
            Column(32,
                Scroll(Row(0, Grid(Columns, Gap).As(out var cells)).Packed(Side.Middle).Padded(0, Gap, 0, 0)).As(out var window),
                Text("", Styles.Body.Centred()).Height(48).As(out var name),
                Primary(Texts.Get("Mail/Claim")).Letters(50).Height(140).As(out var take)))
        .As(out var popup)
        .With(new PopupSelectItem { popup = popup, window = window, cells = cells, name = name, take = take }));

    /// <param name="choice">The reward that can become any of several; each comes as often as this one.</param>
    public static void Show(StackableItemData choice, Action<StackableItemData> onChosen) =>
        PopupManager.Instance.Open<PopupSelectItem>(Template, popup => popup.Offer([.. from id in ChoicesFor(choice.infoId) select new StackableItemData(id, choice.quantity)], onChosen));

    static IEnumerable<ItemInfo.ItemID> ChoicesFor(ItemInfo.ItemID choice) => choice == Random_Shard_Element
        ? [Shard_Fire, Shard_Water, Shard_Wood]
        : DataManager.Instance.mountData.listMountDetail.Select(static ship => ItemInfo.ItemIdFromMountType(ship.mountType)).Distinct();

    void Offer(StackableItemData[] items, Action<StackableItemData> onChosen)
    {
        StackableItemData? chosen = null;
        Picture? ring = null;
        take.interactable = false;
        window.Height(Gap + Math.Min(RowsInSight, (items.Length + Columns - 1) / Columns) * (CellSide + Gap));
        foreach (var item in items)
        {
            var cell = RewardCell(item.infoId, item.quantity, CellSide);
            cells.Holds(cell);
            cell.CustomOnClick = () =>
            {
                ring.OrNull()?.SceneObject.Destroy();
                cell.Cell.Holds(ring = Image("ui/parts/chosen").Fill(-12));
                (chosen, take.interactable, name.text) = (item, true, item.myInfo?.myName ?? "");
            };
        }
        take.Tapped = () =>
        {
            Close();
            onChosen(chosen!);
        };
    }
}
