namespace Halvane.Game;

// What a screen does with a deal.
public sealed partial record Deal
{
    /// <summary>What the player is asked about before gold or diamonds go. Without it nobody asks.</summary>
    public WSRewardData? shown;

    /// <summary>Where the video is seen that a deal may cost, as the adverts know it.</summary>
    public string videoPlacement = "";

    /// <summary>Offers what the player lacks, asks him, lets him choose and shows him what he got.</summary>
    /// <param name="onMade">Shows it in another way than the usual popup.</param>
    public void Sell(Action<List<WSRewardData>>? onMade = null)
    {
        if (!stands() || !PromptForResourceFactory.CanPay(Price)) return;
        if (Price.currency == PriceInfo.Currency.ads) RewardAdHelper.TaskShowAds(new(ForceShow: false, false, videoPlacement), onAdRewarded: Finish).Forget();
        else if (Price.IsFree || shown is null) Finish();
        else PopupManager.Instance.CreatePopupCurrencyWarningAsync(new PopupCurrencyWarningInfoForReward(shown, Price), Finish);

        void Finish()
        {
            // What can be several things is paid when he has chosen.
            if (shown?.item is { } choice && ItemInfo.IsItemSelectable(choice.infoId)) PopupSelectItem.Show(choice, chosen => Close(this with { Draw = () => [new(chosen)] }));
            else Close(this);
        }

        void Close(Deal deal)
        {
            if (deal.Make() is not { } received) return;
            if (onMade is not null) onMade(received);
            else PopupManager.Instance.CreateSplitPopupMultiRewardAsync(received).Forget();
        }
    }
}
