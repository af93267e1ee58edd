namespace Halvane.Game;

/// <summary>Something of an event that nothing can be had for once it is over, and what lasts in its place: nobody has earned or bought it in vain.</summary>
/// <param name="Name">As the player knows it.</param>
/// <param name="Became">For all of them together.</param>
public readonly record struct Leftover(string Name, int Count, ItemInfo.ItemID Became, int Amount)
{
    /// <summary>Each becomes so much gold or a multiple of it: whoever reads the letter can reckon that.</summary>
    const int Step = 10;

    /// <summary>One rule for all events: as much gold as they would have brought where that is sure.</summary>
    /// <param name="price">For so many of them there was something that is worth <paramref name="brings"/> diamonds, on average.</param>
    public static Leftover Of(string name, int count, int price, float brings) =>
        new(name, count, ItemInfo.ItemID.gold, count * Step * (int)MathF.Round(brings / Math.Max(1, price) / Worth.Of(ItemInfo.ItemID.gold) / Step));

    /// <param name="season">In which its event was: what was collected there has the same name in the letter.</param>
    public static Leftover Of(ItemInfo.ItemID token, SeasonTheme season, int count, int price, float brings) =>
        Of(DOListItem.Instance.GetItemInfo(token)?.NameIn(season) ?? "", count, price, brings);

    /// <summary>One letter brings it all, in the words of who held the event, together with what was won there and not taken.</summary>
    public static void Send(IEventData over, params IEnumerable<WSRewardData> owed)
    {
        var mail = DataManager.Instance.mailBoxData;
        List<WSRewardData> won = [.. owed.Concat(over.Owed).Select(static reward => new WSRewardData(reward))];
        List<Leftover> left = [.. over.Leftovers.Where(static one => one.Amount > 0)];
        if (left.Count == 0)
        {
            if (won.Count > 0) mail.CreateAndAddNewMail(over.Name, MailDetail.MailType.Event, InventoryHelper.GroupAndFilterReward(won));
            return;
        }
        var words = $"{Seasons.Text($"Event/{over.myType}/Goodbye", over.seasonTheme)}\n\n{Texts.Get("EventModule/zovozivav.settlement.turned")}"
            + string.Concat(left.Select(static one => $"\n{Writing.Whole(one.Count)} × {one.Name} → {Writing.Whole(one.Amount)} × {NameOf(one.Became)}"))
            + (won.Count > 0 ? $"\n\n{Texts.Get("Events/WonComesAlong")}" : "");
        mail.CreateAndAddNewMail("", over.Name, words, MailDetail.MailType.RewardWithCustomMessage,
            InventoryHelper.GroupAndFilterReward([.. won, .. left.Select(static one => new WSRewardData(one.Became, one.Amount))]));
    }

    static string NameOf(ItemInfo.ItemID item) => DOListItem.Instance.GetItemInfo(item)?.myName ?? "";
}
