using Halvane.Tests.Data;

namespace Halvane.Tests;

/// <summary>Letters that battles bring, and the word that they make.</summary>
public sealed class LetterKitesTests : IDisposable
{
    readonly SmallGame game = new();

    public void Dispose() => game.Dispose();

    static EventInGame_04_Data Kites => EventInGame_04_Data.Event.Current!;

    void Announce(string id, string word)
    {
        BackendServices.FakeDefaultKey(RemoteConfigKey.kValueEventInGame04CollectLetter,
            $$"""[{"eventId":"{{id}}","timeStart":"2001-01-01","timeExpire":"2099-01-01","wordEvent":"{{word}}","percentDropRateFromBoss":250,"maxExchangeReward":1,"rewards":[{"rewardId":0,"quantity":7}]}]""");
        game.Host.Finish(SmallGame.Player.TaskInitEventData());
    }

    [Fact]
    public void A_letter_that_is_there_twice_is_needed_twice_and_a_trade_takes_the_word()
    {
        Announce("one", "abba");
        Kites.SetWordItemCollected("AB");
        Assert.Equal([1, 1, 0, 0], Kites.myWordQuantity);
        Assert.Null(Kites.Trade.Make());
        // What is announced anew keeps the word and its letters.
        Announce("one", "other");
        Kites.SetWordItemCollected("ABA");
        Assert.Equal((100, "2111"), (Kites.percentDropRateFromBoss, string.Concat(Kites.myWordQuantity)));
        Assert.Equal(7, Kites.Trade.Make()!.Single().item!.quantity);
        Assert.Equal("1000", string.Concat(Kites.myWordQuantity));
        Kites.SetWordItemCollected("ABB");
        Assert.Null(Kites.Trade.Make());
        Announce("two", "abba");
        Assert.Equal("0000", string.Concat(Kites.myWordQuantity));
    }

    [Fact]
    public void An_old_save_may_have_no_list_of_letters_yet()
    {
        SmallGame.Player.eventInGame_04_Data = new() { eventId = "one", listGlobalQuantity = [] };
        Announce("one", "abba");
        Kites.SetWordItemCollected("AB");
        Assert.Equal([1, 1, 0, 0], Kites.myWordQuantity);
    }

    [Fact]
    public void Only_a_letter_that_is_there_twice_is_shared()
    {
        Announce("one", "bee");
        Kites.SetWordItemCollected("BBEE");
        Assert.Equal([2, 1, 1], Kites.myWordQuantity);
    }
}
