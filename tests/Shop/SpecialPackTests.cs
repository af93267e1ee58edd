using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Tests;

public sealed class SpecialPackTests : PlayerScreens
{
    readonly TestStore store = new();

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
    public void A_pack_for_the_week_is_there_again_when_its_days_are_over()
    {
        PurchaseManager.Store = store;
        PurchaseManager.Instance.TaskCreateService().Forget();
        var page = screens.Show(WeeklyPackController.Page(Weekly)).SceneObject.Need<WeeklyPackController>();
        var (diamonds, days) = (Purse.diamond, TimeSpan.FromDays(7));
        screens.Run(0.3f);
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
}
