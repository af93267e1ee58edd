namespace Halvane.Game;

/// <summary>Tells how likely everything is that an egg or a chest may hold.</summary>
public sealed class GachaDropRateInfoController : IPopupController
{
    const float Height = 1080, RowHeight = 96;

    public required Label description;
    public required Stack categories;

    public static readonly Template Template = new("Popups/DropRates", () =>
        Popup(Texts.Get("Shop/Odds"), Wide,
            Column(24,
                Text("", Styles.Note.Centred().Wrapped()).As(out var description),
                Scroll(Column(12).As(out var categories)).Height(Height)))
        .As(out var popup)
        .With(new GachaDropRateInfoController { popup = popup, description = description, categories = categories }));

    public void Show(ItemInfo.ItemID chest)
    {
        var inside = GameInformation.instance.GetChestInfo(chest)!;
        var stars = inside.GetStarRates().Index().Select(static star => Texts.Count("Shop/OddsOfStars", star.Index + 1, star.Index + 1, Percent(star.Item)));
        Show(string.Join('\n', [DOListItem.Instance.GetItemInfo(chest)?.description ?? "", string.Join("   ", stars)]).Trim(), inside.GetDropRates());
    }

    public void ShowForBanner(MetaEventMountBanner banner) => Show($"{banner.EventInfoDescription}\n{banner.Times}", banner.GetDropRates());

    public void ShowForBanner(TLDBBannerInfo banner) => Show(Texts.Get("Item/TLDBPopupDesc"), banner.GetDropRates());

    /// <param name="inside">What may come, one as likely as it is told.</param>
    public void Show(IEnumerable<GachaDropRateRowModel> inside)
    {
        description.SceneObject.Deactivate();
        categories.Holds([.. inside.OrderByDescending(static row => row.DropRate).Select(static row => (Part)Reward(row))]);
    }

    void Show(string about, List<GachaDropRateCategoryModel> inside)
    {
        description.text = about;
        foreach (var category in inside) categories.Holds(Title(category)).Holds([.. category.RowData.OrderBy(static row => row.ItemId).Select(static row => (Part)Reward(row))]);
    }

    static Stack Title(GachaDropRateCategoryModel category) => Row(16,
        category.Stars > 0 ? Stars(52, category.Stars) : Rank((Grade)(category.Rarity - 1), 34),
        Space(0).Wide(),
        Text(Percent(category.TotalDropRate), Styles.Heading with { Color = Palette.Violet })).Padded(12, 10, 20, 0).Height(70);

    static Stack Reward(GachaDropRateRowModel row) =>
        FactRow(Image(row.Image).Size(76), Body(row.Name).Wide(), row.IsFeatured ? Icon("up", 48).Tinted(Palette.Gain) : Space(0),
            Text(Percent(row.DropRate), Styles.Body with { Color = Palette.Soft })).Height(RowHeight);

    public static string Percent(float rate) => Writing.Percent((rate * 100).ToString("0.00", Texts.Numbers));
}

public sealed partial class PopupManager
{
    public void CreatePopupGachaDropRateInfo(ItemInfo.ItemID chest) =>
        Open<GachaDropRateInfoController>(GachaDropRateInfoController.Template, popup => popup.Show(chest));

    public void CreatePopupDropRateInfo(IEnumerable<GachaDropRateRowModel> inside) =>
        Open<GachaDropRateInfoController>(GachaDropRateInfoController.Template, popup => popup.Show(inside));

    public void CreatePopupGachaMountBannerDropRateInfo(MetaEventMountBanner banner) =>
        Open<GachaDropRateInfoController>(GachaDropRateInfoController.Template, popup => popup.ShowForBanner(banner));

    public void CreatePopupGachaDroneBoxDropRateInfo(TLDBBannerInfo banner) =>
        Open<GachaDropRateInfoController>(GachaDropRateInfoController.Template, popup => popup.ShowForBanner(banner));
}
