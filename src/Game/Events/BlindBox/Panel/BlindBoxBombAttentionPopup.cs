using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game;

/// <summary>A bomb ticks: the player pays for it, or leaves everything here.</summary>
public sealed class BlindBoxBombAttentionPopup : IPopupController
{
    public required Label text;
    public required Stack _rectRewardHolder;
    public required TextButton giveUp;
    public required ButtonWithPrice goOn;

    public static readonly Template Template = new("Popups/BlindBoxBomb", static () =>
        Question(Texts.Get("BlindBox/BombTitle"), Image(BlindBoxHelper.Art("bomb")).Size(300).Free().Centre().Top(-310), Column(24,
            Row(24, Image(BlindBoxHelper.Art("abracabadger-sooty")).Size(240, 211), Text("", Styles.Body.Wrapped()).Wide().As(out var text)),
            Text(Texts.Get("BlindBox/BombLoss"), Styles.Section.Centred()),
            Row(0).Packed(Side.Middle).As(out var cells),
            Row(0, CurrencyChip(EventBlindBoxTicket, hasMore: false)).Packed(Side.Middle),
            Row(24,
                Danger(Texts.Get("BlindBox/BombGiveUp")).Letters(42).Height(124).Wide().As(out var giveUp),
                PriceButton(Primary(Texts.Get("BlindBox/BombGoOn")).Letters(42).Height(124).Wide(1.3f)).As(out var goOn))))
        .As(out var popup)
        .With(new BlindBoxBombAttentionPopup { popup = popup, text = text, _rectRewardHolder = cells, giveUp = giveUp, goOn = goOn }));

    public static BlindBoxBombAttentionPopup Show(BlindBoxData data, Action onContinue, Action onGiveUp) => PopupManager.Instance.Open<BlindBoxBombAttentionPopup>(Template, question =>
    {
        var price = data.ContinueAfterBomb.Price;
        question.text.text = Texts.Get("BlindBox/BombText", price.price);
        question.goOn.SetPrice(price);
        question._rectRewardHolder.Holds(RewardGrid([.. data.BlindBoxSessionData!.Inventory.Select(static item => item.ToWSRewardData()).OfType<WSRewardData>()], columns: 6, side: 120));
        (question.goOn.Button.Tapped, question.giveUp.Tapped) = (onContinue, onGiveUp);
    });
}
