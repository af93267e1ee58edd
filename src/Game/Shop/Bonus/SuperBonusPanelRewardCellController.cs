using System.Numerics;

namespace Halvane.Game;

/// <summary>One card of the super bonus: what is on it, or its back.</summary>
public sealed class SuperBonusPanelRewardCellController : ScreenPart
{
    const float CardSide = 210, TurnSeconds = 0.2f, CheckSeconds = 0.3f;

    public required Pane card;
    public required RewardCellNewController cell;
    public required Picture back, received;

    /// <summary>How likely it is the next to be turned.</summary>
    public required Label chance;

    public SuperBonusRewardData? Data { get; private set; }

    public static SuperBonusPanelRewardCellController Make() =>
        Column(6,
            Pane(RewardCell(CardSide).As(out var cell), Image("ui/parts/cell-back").Size(CardSide).Hidden().As(out var back),
                Tick(92).Centre().Middle(-6).Hidden().As(out var received)).Size(CardSide).As(out var card),
            Text("", Styles.Small.Centred()).Width(CardSide).Height(36).As(out var chance)).Packed(Side.Middle)
        .With(new SuperBonusPanelRewardCellController { card = card, cell = cell, back = back, received = received, chance = chance });

    public void SetData(SuperBonusRewardData? data, float likely)
    {
        Data = data;
        SceneObject.SetActive(data is not null);
        if (data is null) return;
        cell.SetData(data.rewardData);
        cell.Cell.picture.color = Color.White.Fade(data.isReceived ? 0.45f : 1);
        received.SceneObject.SetActive(data.isReceived);
        chance.text = data.isReceived ? "" : GachaDropRateInfoController.Percent(likely);
    }

    public Task TurnFaceDown() => Turn(isFaceUp: false);

    public Task TurnFaceUp() => Turn(isFaceUp: true);

    public async Task ShowCheckMark()
    {
        received.SceneObject.Activate();
        received.Transform.LocalScale = Vector3.Zero;
        await received.Transform.ScaleTo(1, CheckSeconds).Ease(Ease.OutBack).InRealTime().Done;
    }

    async Task Turn(bool isFaceUp)
    {
        await Narrow(0);
        cell.SceneObject.SetActive(isFaceUp);
        back.SceneObject.SetActive(!isFaceUp);
        chance.text = "";
        await Narrow(1);

        async Task Narrow(float width) => await card.Transform.ScaleTo(new Vector3(width, 1, 1), TurnSeconds).InRealTime().Done;
    }
}
