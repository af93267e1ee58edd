namespace Halvane.Game;

/// <summary>Something to be had for a film, with what is in it, or how long until it can be had again.</summary>
public static class UIAdStationItemView
{
    const float Side = 136, SmallSide = 100;

    /// <param name="changed">It was taken, or can be taken again.</param>
    public static Stack Of(BaseAdStationItemData item, Action changed)
    {
        var inside = item.GetDisplayItems;
        var side = inside.Count > 1 ? SmallSide : Side;
        var row = Row(14, new Picture { sprite = "ui/parts/row" }).Padded(18, 0, 18, 8).Height(176);
        if (inside is []) row.Holds(Cell("chest", Grade.SSR, side: side));
        foreach (var reward in inside) row.Holds(RewardCell(reward, side));
        row.Holds(Column(4, Text(item.LocalizedTitle, Styles.Body.Wrapped()),
            Note(item.RemainedUsageAsString is { Length: > 0 } left ? Texts.Get("PictureHouse/Left", left) : "")).Wide());
        if (item.IsReady) return row.Holds(Claim(Texts.Get("PictureHouse/Watch"), () => Watch(item, changed)).ForVideo(item.Deal.video).Letters(34).Size(250, 104));
        var time = Timer();
        time.Ended = changed;
        time.Show((item.NextAvailableTime - DateTimeHelper.Instance.GetTimeNow()).TotalSeconds);
        return row.Holds(time);
    }

    static void Watch(BaseAdStationItemData item, Action changed)
    {
        // The next one may be another.
        var container = item.Container;
        item.Deal.Sell(received =>
        {
            changed();
            if (container is not null) RewardReveal.Open(container, received, changed);
            else PopupManager.Instance.CreateSplitPopupMultiRewardAsync(received).Forget();
        });
    }
}
