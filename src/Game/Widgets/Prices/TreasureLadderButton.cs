namespace Halvane.Game;

/// <summary>Buys a step of a ladder once the steps below it are taken. Until then a padlock hangs on it.</summary>
public sealed class TreasureLadderButton : ScreenPart
{
    public required ButtonWithPrice price;
    public required UILockAnimation padlock;

    bool isLocked;

    /// <param name="prices">With more than one the player chooses after the tap.</param>
    /// <param name="paid">How many of the videos were watched.</param>
    /// <param name="film">What a video shows.</param>
    public void Load(IReadOnlyList<ExchangeItemData.Price> prices, bool isLock, Action? onButtonClicked, ExchangeItemData.Progress? paid = null, RequestAdData film = default)
    {
        price.Button.text = prices is [_] ? "" : Texts.Get("UI/Choose");
        price.SetPrice(prices is [var only] ? only.AsPriceInfo : new(PriceInfo.Currency.none, 0), film);
        if (prices is [{ CurrencyUnit: ExchangeItemData.ECurrencyUnit.Ads } videos]) price.SetPriceText($"{paid?.Current ?? 0}/{videos.Quantity}");
        price.Button.Tapped = () =>
        {
            if (!isLocked) onButtonClicked?.Invoke();
            else
            {
                padlock.Shake();
                Toasts.Say(Texts.Get("Ladder/Locked"), "lock");
            }
        };
        padlock.ResetUI();
        ToggleLock(isLock);
    }

    public void ToggleLock(bool isOn)
    {
        isLocked = isOn;
        padlock.SceneObject.SetActive(isOn);
    }

    public void StartAnimationLockRemove()
    {
        isLocked = false;
        padlock.StartAnimationUnlock();
    }
}
