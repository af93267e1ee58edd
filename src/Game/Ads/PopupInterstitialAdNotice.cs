namespace Halvane.Game;

/// <summary>Says that an advert is about to come, and thanks for it afterwards.</summary>
public sealed class PopupInterstitialAdNotice : IPopupController
{
    const float INTERSTITIAL_AD_BREAK_DURATION = 1.5f;

    public required TextButton skip;

    public static readonly Template Template = new("Popups/AdvertNotice", () =>
        Question(Texts.Get("Film/WheelTitle"),
            Column(28,
                Row(0, Icon("video", 180)).Packed(Side.Middle),
                Text(Texts.Get("Film/Notice", InterstitialAdHelper.DIAMOND_REWARD_INTERSTITIAL), Styles.Body.Centred().Wrapped()),
                Secondary(Texts.Get("Film/Now")).Height(120).As(out var skip))).As(out var popup)
        .With(new PopupInterstitialAdNotice { popup = popup, skip = skip }));

    /// <summary>Leaves the player a moment, or less if he wants it over, and shows the advert. Ends when he has gone on.</summary>
    public static async Task TaskShow()
    {
        var (notice, isSkipped, ends) = (PopupManager.Instance.Open<PopupInterstitialAdNotice>(Template), false, World.Current.Clock.RealNow + INTERSTITIAL_AD_BREAK_DURATION);
        notice.skip.Tapped = () => isSkipped = true;
        await Until(() => isSkipped || notice.IsDestroyed || World.Current.Clock.RealNow >= ends);
        if (notice.IsDestroyed) return;
        notice.skip.interactable = false;
        List<WSRewardData>? received = null;
        try
        {
            if (await InterstitialAdHelper.Watch() == AdEnd.Watched) received = InterstitialAdHelper.GrantAdRewards();
        }
        finally
        {
            // The player can't close it himself.
            notice.OrNull()?.Close();
        }
        if (received is not null) await PopupAdvertThanks.TaskShow(received);
    }
}

/// <summary>What an advert has brought, and the way to a card that keeps them away.</summary>
public sealed class PopupAdvertThanks : IPopupController
{
    public required Stack rewards;
    public required TextButton done, card;

    public static readonly Template Template = new("Popups/AdvertThanks", () =>
        Question(Texts.Get("Film/ThanksTitle"),
            Column(28,
                Row(0).Packed(Side.Middle).As(out var rewards),
                Text(Texts.Get("Film/Thanks"), Styles.Body.Centred().Wrapped()),
                Row(24,
                    Quiet(Texts.Get("Film/NoMore")).Letters(34).Height(130).Wide().As(out var card),
                    Primary(Constant.kOk).Height(130).Wide().As(out var done)))).As(out var popup)
        .With(new PopupAdvertThanks { popup = popup, rewards = rewards, done = done, card = card }));

    /// <summary>Ends when the player has gone on, be it by way of the cards.</summary>
    public static async Task TaskShow(IEnumerable<WSRewardData> received)
    {
        var thanks = PopupManager.Instance.Open<PopupAdvertThanks>(Template);
        foreach (var reward in received) thanks.rewards.Holds(RewardCell(reward, 210));
        thanks.card.SceneObject.SetActive(DataManager.Instance.storyModeData.canShowMonthlyCard);
        await PopupManager.TaskLeft(left =>
        {
            thanks.done.Tapped = () =>
            {
                left();
                thanks.Close();
            };
            thanks.card.Tapped = () =>
            {
                PremiumCardPanel.Show(left);
                thanks.Close();
            };
        });
    }
}
