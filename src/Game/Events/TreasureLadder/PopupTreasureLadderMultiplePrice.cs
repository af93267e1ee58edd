using static Halvane.Game.ExchangeItemData;
using Price = Halvane.Game.ExchangeItemData.Price;

namespace Halvane.Game;

/// <summary>Lets the player choose how to pay for a step.</summary>
public sealed class PopupTreasureLadderMultiplePrice : IPopupController
{
    const int MostPrices = 3;

    public required Stack _rectRewardHolder;
    public required ButtonExchange[] _listBtnExchange;

    ExchangeItemTreasureLadderData _exchangeItemData = null!;
    Action<Price>? _onButtonClicked;
    float _adDelayTime;

    public static readonly Template Template = new("Events/LadderPrices", () =>
        Popup(Texts.Get("Ladder/Choose"), Wide,
            Column(32,
                Row(16).Packed(Side.Middle).Height(176).As(out var rewards),
                Column(24, Many(MostPrices, ExchangeButton, out var buttons)))).As(out var popup)
        .With(new PopupTreasureLadderMultiplePrice { popup = popup, _rectRewardHolder = rewards, _listBtnExchange = buttons }));

    /// <param name="adDelayTime">Seconds between two videos.</param>
    public static PopupTreasureLadderMultiplePrice Show(ExchangeItemTreasureLadderData item, float adDelayTime, Action<Price> onButtonClicked) =>
        PopupManager.Instance.Open<PopupTreasureLadderMultiplePrice>(Template, choice =>
        {
            (choice._exchangeItemData, choice._onButtonClicked, choice._adDelayTime) = (item, onButtonClicked, adDelayTime);
            foreach (var reward in item.Brings) choice._rectRewardHolder.Holds(RewardCell(reward));
            choice.Refresh();
            if (item.ExchangePrice.GetInAppPurchasePrice()?.GetIapPackageName() is not { } pack) return;
            PurchaseManager.Instance.OnIapShow(pack, prompted: false, item.IAP_EVENT_PURCHASE_UI);
            choice.onClose = () => PurchaseManager.Instance.OnIapClose(pack, prompted: false, item.IAP_EVENT_PURCHASE_UI);
        });

    public void Refresh()
    {
        foreach (var (button, price) in _listBtnExchange.Showing(_exchangeItemData.ExchangePrice.ListPrice))
        {
            var paid = _exchangeItemData.ProgressOf(price);
            button.Load(price, _onButtonClicked, paid, _exchangeItemData.Film);
            Cool(button, price, paid);
        }
    }

    /// <summary>What can't be paid just now says how long.</summary>
    void Cool(ButtonExchange button, Price price, Progress? paid)
    {
        var clock = DateTimeHelper.Instance;
        var seconds = paid is null || paid.Current >= price.Quantity ? 0
            : price.LimitProgressPerDay > 0 && paid.DailyCount >= price.LimitProgressPerDay ? clock.RemainTimeNextDayInSanFranciscoTime.TotalSeconds + 1
            : price.CurrencyUnit == ECurrencyUnit.Ads ? clock.LeftOf(TimeSpan.FromSeconds(_adDelayTime), paid.LastUpdate).TotalSeconds : 0;
        button.ButtonMain.interactable = seconds <= 0;
        if (seconds > 0) button.StartCooldown(seconds, Refresh);
    }
}
