namespace Halvane.Game;

/// <summary>Tells what a kind of draws may bring, how much of it and how often.</summary>
public sealed class GachaInformation : IPopupController
{
    const float RowHeight = 116;

    public required Stack _probabilityRowCreator;

    public static readonly Template Template = new("Popups/ThreadOfFateOdds", static () =>
        Popup("", Wide, Column(20,
            Text(Texts.Get("Events/ThreadOfFate_Odds_Text"), Styles.Note.Centred().Wrapped()),
            Column(10).As(out var rows)))
        .As(out var popup)
        .With(new GachaInformation { popup = popup, _probabilityRowCreator = rows }));

    public static void Show(GachaInThreadOfFateRarity rarity) => PopupManager.Instance.Open<GachaInformation>(Template, popup => popup.LoadData(rarity));

    void LoadData(GachaInThreadOfFateRarity rarity)
    {
        popup.title!.text = Writing.Labelled(Texts.Get("Events/ThreadOfFate_Odds"), Texts.Get($"MountPetDetail/RadevavoDkin{rarity}Label"));
        foreach (var (reward, rate) in ThreadOfFateGachaData.GetRates(rarity)) _probabilityRowCreator.Holds(Row(reward, rate));
    }

    static Stack Row(ThreadOfFateGachaPoolReward reward, float rate) =>
        FactRow(RewardCell(96).SetData(reward.ItemId, reward.QtyMin).SetInfoText(""),
            Body(DOListItem.Instance.GetItemInfo(reward.ItemId)?.myName ?? "").Wide(),
            Text($"×{reward.Quantity}", Styles.Note),
            Text(GachaDropRateInfoController.Percent(rate), Styles.Body.Ended() with { Color = Palette.Violet }).Width(140)).Height(RowHeight);
}
