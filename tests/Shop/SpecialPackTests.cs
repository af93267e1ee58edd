using Halvane.Engine.Input;
using Halvane.Engine.Screens;
using Halvane.Outside;
using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Tests;

public sealed class SpecialPackTests : StoreScreens
{
    static WSSpecialPack Weekly => DataManager.Instance.cashShopData.specialPacks!.Find(static pack => pack.packageId == Constant.kIAPProductWeeklyPack1)!;

    [Fact]
    public void Who_loses_some_battles_is_offered_the_packs_again()
    {
        var shop = DataManager.Instance.shopData;

        void After(int defeats)
        {
            foreach (var end in (string[])[RemoteConfigKey.kLoseTimeAutoPopupChapterPackMin, RemoteConfigKey.kLoseTimeAutoPopupChapterPackMax]) BackendServices.FakeDefaultKey(end, $"{defeats}");
        }

        bool[] Lose(int times) => [.. Enumerable.Range(0, times).Select(_ =>
        {
            shop.MayNeedChapterPack = false;
            shop.OnLost();
            return shop.MayNeedChapterPack;
        })];

        After(2);
        Assert.Equal([false, true, false, true], Lose(4));
        After(0);
        Assert.DoesNotContain(true, Lose(9));
    }

    [Fact]
    public void Chapters_packs_turn_by_themselves_but_not_under_something_that_is_read()
    {
        DataManager.Instance.storyModeData.currentMap = 40;
        ChapterPackPopup.Show(isShowLastPackFirst: false, onBack: null);
        var packs = Open!.SceneObject.Need<ChapterPackPopup>().shop.packs;
        screens.Run(6);
        Assert.Equal(1, packs.Page);
        PopupManager.Instance.CreateNewPopupDialogAsync(new() { Title = "Wait" });
        screens.Run(12);
        Assert.Equal(1, packs.Page);
        screens.Press(Key.Escape);
        screens.Run(6);
        Assert.Equal(2, packs.Page);
    }

    [Fact]
    public void A_pack_for_the_week_is_there_again_when_its_days_are_over()
    {
        OpenStore();
        var page = screens.Show(WeeklyPackController.Page(Weekly)).SceneObject.Need<WeeklyPackController>();
        var (diamonds, days) = (Purse.diamond, TimeSpan.FromDays(7));
        screens.Run(0.4f);
        Tap(page.btnBuy.Button);
        Assert.Equal([Weekly.packageId], store.Asked);
        store.Pay(Weekly.packageId, "t1");
        screens.Run(0.6f);
        Assert.Equal((diamonds + 150, 1), (Purse.diamond, Purse.GetStackableItemNum(petEgg2)));
        // It counts whole days, the first of them from last midnight on.
        Assert.InRange(Weekly.Wait, days - TimeSpan.FromDays(1), days);
        page = screens.Show(WeeklyPackController.Page(Weekly)).SceneObject.Need<WeeklyPackController>();
        Assert.False(page.btnBuy.SceneObject.IsActive);
        screens.DeviceClock.Turn(screens.DeviceClock.GetUtcNow() + days);
        Assert.Equal(TimeSpan.Zero, Weekly.Wait);
    }

    [Fact]
    public void A_subscription_is_paid_anew_once_its_time_is_over_until_the_player_ends_it()
    {
        var (id, book) = (Constant.kIAPProductWeeklySubscriptionPack1, DataFolder.PathOf("outside/till.json"));
        var pack = DataManager.Instance.cashShopData.specialPacks!.Find(known => known.packageId == id)!;
        PurchaseManager.Store = new Till(book);
        PurchaseManager.Instance.TaskCreateService().Forget();
        screens.Frame();
        Buy(id);
        Answer("Till/Buy");
        CloseAll();
        Assert.Equal((true, 7), (pack.isSubscribed, (int)Math.Round(pack.Wait.TotalDays)));
        // The till keeps the sale until the player's files know of it.
        screens.RunUntil(() => Bills().Count == 0);

        // Who was away for a month pays once, and only once, until he has got it.
        screens.DeviceClock.Turn(screens.DeviceClock.GetUtcNow().AddDays(30));
        Assert.Equal([id], Bills());
        Assert.Equal([id], Bills());
        PurchaseManager.Instance.ManageSubscription(id);
        screens.Run(0.6f);
        Answer("Till/End");
        Assert.False(pack.isSubscribed);

        List<string> Bills()
        {
            var told = new List<StoreAnswer>();
            new Till(book).Open([.. GameInformation.instance.storeProducts], told.Add).Forget();
            screens.Frame();
            return [.. told.OfType<Paid>().Select(static paid => paid.ProductId)];
        }
    }

    void Answer(string text)
    {
        var buttons = new List<TextButton>();
        Open!.SceneObject.GetAll(buttons);
        Tap(buttons.Find(button => button.text == Texts.Get(text))!);
        screens.Run(3);
    }
}
