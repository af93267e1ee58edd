using static Halvane.Game.ExchangeItemData;
using Price = Halvane.Game.ExchangeItemData.Price;

namespace Halvane.Game;

/// <summary>One way to pay for an offer. Videos are watched one after the other, and a bar says how many are left.</summary>
public sealed class ButtonExchange : ScreenPart
{
    const float FillSeconds = 0.2f;

    public required ButtonWithPrice price;
    public required Bar bar;
    public required Label limit;
    public required Countdown cooldown;

    Price shown = new();

    public bool IsAdsButton => shown.CurrencyUnit == ECurrencyUnit.Ads;

    public TextButton ButtonMain => price.Button;

    /// <param name="film">What a video shows.</param>
    public void Load(Price price, Action<Price>? onButtonClicked, Progress? progress, RequestAdData film = default)
    {
        var hasWatched = shown == price && progress is not null && progress.Current > bar.amount * price.Quantity + 0.5f;
        shown = price;
        ButtonMain.kind = price.CurrencyUnit is ECurrencyUnit.Ads or ECurrencyUnit.Free ? ButtonKind.Claim : ButtonKind.Secondary;
        ButtonMain.Tapped = () => onButtonClicked?.Invoke(price);
        this.price.SetPrice(price.AsPriceInfo, film);
        bar.SceneObject.SetActive(IsAdsButton);
        if (hasWatched) RefreshAdProgressBar(progress!);
        else bar.Show(progress?.Current ?? 0, price.Quantity);
        // Once a day needs no counting.
        var (isLimited, points) = (price.LimitProgressPerDay > 1, price.GetVipPoint());
        limit.SceneObject.SetActive(isLimited || points > 0);
        limit.text = isLimited ? Texts.Get("UI/Daily Limit", Math.Max(0, price.LimitProgressPerDay - (progress?.DailyCount ?? 0))) : Texts.Get("Events/VipPoints", points);
        StopCountdown();
    }

    /// <summary>Another video was watched.</summary>
    public void RefreshAdProgressBar(Progress progress)
    {
        bar.FillTo(progress.Current, shown.Quantity, FillSeconds);
        bar.TintTo(Palette.Trim, FillSeconds).Cycles(2, CycleMode.Yoyo).InRealTime();
        StartRoutine(Ring());
    }

    static async Routine Ring()
    {
        for (var i = 0; i < 3; i++)
        {
            Sounds.Play("menu/count");
            await RealSeconds(0.1f);
        }
    }

    /// <summary>It cannot be paid for so long.</summary>
    public void StartCooldown(double seconds, Action? onDoneCount)
    {
        cooldown.SceneObject.Activate();
        cooldown.Ended = () =>
        {
            StopCountdown();
            onDoneCount?.Invoke();
        };
        cooldown.Show(seconds);
    }

    public void StopCountdown() => cooldown.SceneObject.Deactivate();
}
