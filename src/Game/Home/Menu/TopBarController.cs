using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game;

/// <summary>What the player has, along the upper edge: wings, gold and diamonds. Screens that need others bring a bar of their own.</summary>
public sealed class TopBarController : ScreenPart
{
    public required CurrencyBinder _firstCurrencyBinder, _secondCurrencyBinder, _thirdCurrencyBinder;

    /// <summary>How long it takes until the next wing has grown back.</summary>
    public required Label regrowth;

    /// <summary>What that is written on; it hangs at the wings' chip.</summary>
    public required Stack regrowthTag;

    public static TopBarController Bar() =>
        Pane(
            CurrencyChip(stamina).Width(246).Left(224).Top(52).As(out var first),
            CurrencyChip(gold).Width(252).Left(512).Top(52).As(out var second),
            CurrencyChip(diamond).Width(242).Left(806).Top(52).As(out var third),
            Row(0, Pill(Palette.Night, 36, Text("", Styles.Small with { Size = 26, Color = Palette.Timer }).As(out var regrowth)).Padded(16, 0, 16, 0).Hidden().As(out var tag))
                .Packed(Side.Middle).Width(246).Height(36).Left(224).Top(104))
        .Across().Height(140).Top(0)
        .With(new TopBarController
        {
            _firstCurrencyBinder = first, _secondCurrencyBinder = second, _thirdCurrencyBinder = third,
            regrowth = regrowth, regrowthTag = tag,
        });

    public void UpdateCashValue()
    {
        _firstCurrencyBinder.UpdateCurrency(isAnimated: true);
        _secondCurrencyBinder.UpdateCurrency(isAnimated: true);
        _thirdCurrencyBinder.UpdateCurrency(isAnimated: true);
    }

    protected override void OnCreate() => MessageBroker.Default.Subscribe<MsgStaminaRegen>(this, left =>
    {
        regrowth.text = left is { MinuteLeft: 0, SecondLeft: 0 } ? "" : $"{left.MinuteLeft}:{left.SecondLeft:00}";
        regrowthTag.SceneObject.SetActive(regrowth.text != "");
    });
}
