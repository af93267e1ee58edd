using Halvane.Game;
using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Outside;

/// <summary>What the player has of the two kinds of money, as the server knows it.</summary>
public readonly record struct Purse(int Gold, int Diamonds);

// Gift codes: each brings something once to each player. It counts as used when his game has told that it has the gift: until
// then whoever was cut off may ask again.
public sealed partial class GameServer
{
    const int NoSuchCode = 7001, CodeUsed = WSError.CodeUsed, CodeExpired = 7003;

    static readonly GiftCode[] UsualCodes =
    [
        new("KITESANDCAKE", DateTime.MaxValue, [new(diamond, 50), new(gold, 2000), new(ConsumableShield, 2)]),
        new("LOSTLEFTSOCK", new(2026, 6, 30), [new(gold, 500)]),
    ];

    readonly string giftCodeFile;

    /// <param name="until">The last moment at which it can be used.</param>
    sealed record GiftCode(string code, DateTime until, List<GiftItem> rewards);

    readonly record struct GiftItem(ItemInfo.ItemID infoId, int quantity);

    object GiveForCode(Fields told, Purse purse)
    {
        var written = told.Text("code");
        var gift = Notebook.ReadList(giftCodeFile, UsualCodes).FirstOrDefault(gift => gift.code == written) ?? throw new Refusal(NoSuchCode);
        if (gift.until < clock.UtcNow) throw new Refusal(CodeExpired);
        if (book.Find(told.Text("device"), told.Perhaps("socialId"))?.UsedCodes.Contains(gift.code) == true) throw new Refusal(CodeUsed);
        return new
        {
            rewards = gift.rewards.Select(static reward => new { item = new { infoId = (int)reward.infoId, reward.quantity } }),
            gold = purse.Gold + gift.rewards.Where(static reward => reward.infoId == gold).Sum(static reward => reward.quantity),
            diamond = purse.Diamonds + gift.rewards.Where(static reward => reward.infoId == diamond).Sum(static reward => reward.quantity),
        };
    }

    object? NoteGift(Fields told)
    {
        book.FindOrAdd(told.Text("device"), told.Perhaps("socialId")).UsedCodes.Add(told.Text("code"));
        book.Save();
        return null;
    }
}
