namespace Halvane.Game;

/// <summary>The ball that a draw is pulled from. It floats, and trembles in its light while it is charged.</summary>
public sealed class ThreadOfFateGachaOrb : ScreenPart
{
    const float AppearSeconds = 0.5f, ChargeSeconds = 1, HoldSeconds = 1.25f, FloatHeight = 14, FloatSeconds = 1.6f, JumpHeight = 70;

    public required Picture _imgOrb, _imgOrbLighting;

    GachaInThreadOfFateRarity rarity;

    static readonly Color[] _colors = ["#7fd0ff", "#c79bff", "#ffd257", "#ff7fb6"];

    public static ThreadOfFateGachaOrb Make() =>
        Pane(
            Image("effects/rays#broad").Tinted(Color.Clear).Size(900).Centre().Middle(35).As(out var light),
            Image("").Size(372).Centre().Top(202).As(out var orb),
            Image(ThreadOfFateHelper.Art("stand")).Size(500, 250).Centre().Top(456)).Fill()
        .With(new ThreadOfFateGachaOrb { _imgOrb = orb, _imgOrbLighting = light });

    public void Show(GachaInThreadOfFateRarity rarity)
    {
        this.rarity = rarity;
        _imgOrb.sprite = ThreadOfFateHelper.Art($"orb-{rarity}".ToLowerInvariant());
    }

    public void Appear()
    {
        _imgOrb.Transform.LocalScale = default;
        _imgOrb.Transform.ScaleTo(1, AppearSeconds).Ease(Ease.OutBack).InRealTime();
        Float();
    }

    /// <summary>It jumps, and turns faster and faster as the thread is pulled.</summary>
    public async Routine Charge(Hurry hurry)
    {
        Sounds.Play("rewards/box-jumps");
        _imgOrb.Rect.StopTweens();
        _imgOrb.Rect.Shift = default;
        await hurry.See(_imgOrb.Rect.ShiftTo(new(0, JumpHeight), 0.16f).Ease(Ease.OutQuad).Cycles(2, CycleMode.Yoyo));
        Sounds.Play("rewards/box-charges");
        _imgOrbLighting.color = _colors[(int)rarity].Fade(0);
        _imgOrbLighting.FadeTo(0.9f, ChargeSeconds).InRealTime();
        if (!Screens.Current.movesLittle)
        {
            _imgOrbLighting.Transform.TurnBy(120, ChargeSeconds + HoldSeconds).InRealTime();
            _imgOrb.Transform.TurnBy(-720, ChargeSeconds + HoldSeconds).Ease(Ease.InQuad).InRealTime();
        }
        await hurry.See(_imgOrb.Transform.ScaleTo(1.12f, ChargeSeconds).Ease(Ease.InOutSine).InRealTime());
        await hurry.Rest(HoldSeconds);
    }

    public void Rest()
    {
        // Who was in a hurry has left it turning.
        _imgOrb.Rect.StopTweens();
        _imgOrbLighting.Rect.StopTweens();
        _imgOrbLighting.StopFading();
        _imgOrbLighting.FadeTo(0, 0.25f).InRealTime();
        (_imgOrb.Transform.Heading, _imgOrb.Transform.LocalScale) = (0, Vector3.One);
        Float();
    }

    void Float()
    {
        _imgOrb.Rect.Shift = default;
        _imgOrb.Rect.Bob(FloatHeight, FloatSeconds);
    }
}
