using Halvane.Engine.Screens;
using Halvane.Outside;

namespace Halvane.Tests.Social;

/// <summary>Players write a code and get what is in it.</summary>
public sealed class GiftCodeTests : PlayerScreens
{
    public GiftCodeTests() => Internet.Current.Network = new OutsideNetwork(isHeadless: true);

    static UIGiftCodeController Panel => Screens.Current.On(Layer.Popup).GetBelow<UIGiftCodeController>()!;

    /// <returns>The popup that comes of it.</returns>
    Popup? Submit(string code)
    {
        var panel = UIGiftCodeController.Show();
        screens.Run(0.5f);
        panel.inputController.listInputItem[0].Take();
        screens.Type(code);
        screens.Frame(2);
        Tap(panel.btnSubmit, wait: 1);
        return Open == panel.popup ? null : Open;
    }

    [Fact]
    public void A_code_can_be_pasted_with_its_hyphens_and_brings_its_gifts_once()
    {
        (Purse.gold, Purse.diamond) = (100, 7);
        Assert.NotNull(Submit("kite-sand cake!!"));
        Assert.Equal((2100, 57), (Purse.gold, Purse.diamond));
        Assert.Equal("", Panel.inputController.GetCode());
        Open!.Close();
        screens.Run(0.5f);
        Panel.Close();
        screens.Run(0.5f);
        Assert.Null(Submit("KITESANDCAKE"));
        Assert.Equal((2100, 57), (Purse.gold, Purse.diamond));
        Assert.Equal("KITESANDCAKE", Panel.inputController.GetCode());
    }

    [Fact]
    public void Who_is_cut_off_gets_his_gift_neither_never_nor_twice()
    {
        // The program ends as the answer comes.
        WebserviceHelper.Instance.SubmitGiftCode("KITESANDCAKE", null);
        screens.Run(0.5f);
        using (Data.PlayerFolder.Refuse(DataManager.GetSaveFilePath()))
        {
            Assert.NotNull(Submit("KITESANDCAKE"));
            var diamonds = Purse.diamond;
            Open!.Close();
            screens.Run(0.5f);
            // Nothing is saved, so the server has heard of nothing.
            Panel.inputController.listInputItem[0].Take();
            screens.Type("KITESANDCAKE");
            Tap(Panel.btnSubmit, wait: 1);
            Assert.Equal((diamonds, Panel.popup), (Purse.diamond, Open));
        }
    }

    [Fact]
    public void A_gift_that_the_server_cannot_be_told_of_is_not_to_be_had_again()
    {
        var server = ((OutsideNetwork)Internet.Current.Network!).GameServer;
        server.Manner = Manner.Wrong;
        ReceivedGifts.Note("KITESANDCAKE");
        screens.Run(2);
        server.Manner = Manner.Right;
        var diamonds = Purse.diamond;
        Assert.Null(Submit("KITESANDCAKE"));
        Assert.Equal((diamonds, true), (Purse.diamond, ReceivedGifts.Has("KITESANDCAKE")));
        ReceivedGifts.Tell().Forget();
        screens.Run(2);
        Assert.False(ReceivedGifts.Has("KITESANDCAKE"));
    }

    [Fact]
    public void The_server_is_told_of_a_gift_until_it_has_heard()
    {
        var network = TestNetwork.Open();
        network.Answer = static request => request.Url.Contains("giftcode/received") ? """{"s":500}""" : """{"s":200}""";
        ReceivedGifts.Note("A");
        screens.Run(2);
        Assert.True(ReceivedGifts.Has("A"));
        network.Answer = static _ => """{"s":200}""";
        ReceivedGifts.Tell().Forget();
        screens.Run(2);
        Assert.False(ReceivedGifts.Has("A"));
    }

    [Fact]
    public void A_server_that_says_nothing_of_the_purse_leaves_it_alone()
    {
        Purse.diamond = 7;
        TestNetwork.Open("""{"s":200,"data":{"rewards":[{"item":{"infoId":1,"quantity":5}}]}}""");
        Submit("A");
        Assert.Equal(12, Purse.diamond);
    }
}
