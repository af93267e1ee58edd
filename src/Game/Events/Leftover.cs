namespace Halvane.Game;

/// <summary>Something of an event that nothing can be had for once it is over, and what lasts in its place: nobody has earned or bought it in vain.</summary>
/// <param name="Name">As the player knows it.</param>
/// <param name="Became">For all of them together.</param>
public readonly record struct Leftover(string Name, int Count, ItemInfo.ItemID Became, int Worth)
{
    public static Leftover Of(ItemInfo.ItemID token, int count, int gold) => new(NameOf(token), count, ItemInfo.ItemID.gold, count * gold);

    /// <summary>One letter brings it all, in the words of who held the event.</summary>
    public static void Send(IEventData over)
    {
        List<Leftover> left = [.. over.Leftovers.Where(static one => one.Worth > 0)];
        if (left.Count == 0) return;
        var words = $"{Seasons.Text($"Event/{over.myType}/Goodbye", over.seasonTheme)}\n\n{Texts.Get("EventModule/zovozivav.settlement.turned")}"
            + string.Concat(left.Select(static one => $"\n{Writing.Whole(one.Count)} × {one.Name} → {Writing.Whole(one.Worth)} × {NameOf(one.Became)}"));
        DataManager.Instance.mailBoxData.CreateAndAddNewMail("", over.Name, words, MailDetail.MailType.RewardWithCustomMessage, [.. left.Select(static one => new WSRewardData(one.Became, one.Worth))]);
    }

    static string NameOf(ItemInfo.ItemID item) => DOListItem.Instance.GetItemInfo(item)?.myName ?? "";
}
