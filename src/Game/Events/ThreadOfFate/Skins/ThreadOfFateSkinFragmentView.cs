using Halvane.Game.Battle;
using Costume = Halvane.Game.ThreadOfFateSkinData.SkinFragmentData;

namespace Halvane.Game;

/// <summary>A mirror in an embroidery hoop. What it shows hides behind five veils, and each piece of the costume lifts one.</summary>
public sealed class ThreadOfFateSkinFragmentView : ScreenPart
{
    const float PieceSide = 240, FlyingSize = 0.45f, AppearSeconds = 0.65f, HoldSeconds = 0.25f, StepSeconds = 0.15f, FlySeconds = 1.25f, VeilSeconds = 0.3f, FlashSeconds = 0.16f, CalmSeconds = 0.5f, FadeSeconds = 0.3f;

    public required Picture _imageFragmentSkinBackdrop, _imageBlindingLight;
    public required Puppet mirror;
    public required Confetti _effectBarrierBreak;
    public required Button button;

    Figure? figure;

    /// <param name="model">What is seen in it.</param>
    public static ThreadOfFateSkinFragmentView Make(ThreadOfFateSkinModelView model) =>
        Pane(
            Image("").Size(800).Centre().Middle().As(out var backdrop),
            model.Centre().Middle(),
            Ui.Make(new Puppet()).Size(940, 1000).Centre().Middle().As(out var mirror),
            Image("effects/rays#broad").Size(1100).Centre().Middle().Hidden().As(out var light),
            Pane().Size(0).Centre().Middle().With(new Confetti { count = 20, size = 34, speed = 700, gravity = 600, seconds = 0.8f, spread = 180 }).As(out var sparks)).Size(940, 1000)
        .With(new Button { sound = "menu/tap" }).As(out var button)
        .With(new ThreadOfFateSkinFragmentView { _imageFragmentSkinBackdrop = backdrop, _imageBlindingLight = light, mirror = mirror, _effectBarrierBreak = sparks, button = button });

    /// <summary>Shows it as the player saw it last. For a whole costume it is not needed any more.</summary>
    public void Init(Costume costume)
    {
        var isActive = !costume.IsSeenWhole;
        mirror.SceneObject.SetActive(isActive);
        _imageFragmentSkinBackdrop.SceneObject.SetActive(isActive && costume.Ship!.element != ICharacterController.Element.unknown);
        if (!isActive) return;
        _imageFragmentSkinBackdrop.sprite = ThreadOfFateHelper.Art($"mirror-{costume.Ship!.element}");
        mirror.Show(figure = new Figure(ThreadOfFateHelper.Art("mirror")));
        for (var piece = 0; piece < costume.AnimatedFragments; piece++) Veil(SlotOf(costume, piece)).Tint = Color.Clear;
        foreach (var part in (ReadOnlySpan<Graphic>)[_imageFragmentSkinBackdrop, mirror])
        {
            part.color = Color.White.Fade(0);
            part.FadeTo(1, FadeSeconds).InRealTime();
        }
    }

    /// <summary>Lets the pieces fly in that the player hasn't seen yet.</summary>
    public async Routine TaskAnimateUnlockFragments(Costume costume, int from)
    {
        Sounds.Play("rewards/reveal-epic");
        for (var piece = from; piece < costume.CountFragments; piece++) StartRoutine(Fly(costume, SlotOf(costume, piece), (piece - from) * StepSeconds));
        await RealSeconds(AppearSeconds + HoldSeconds + FlySeconds + VeilSeconds + (costume.CountFragments - from) * StepSeconds);
    }

    /// <summary>The last veil is gone: the light goes round, and what was a picture steps out of the hoop.</summary>
    /// <param name="atBrightest">Changes what nobody can see just then.</param>
    public async Routine TaskTransitionToFullSkinModel(Action atBrightest)
    {
        for (var slot = 0; slot < ThreadOfFateSkinData.MaxSkinFragmentCount; slot++)
        {
            Sounds.Play("rewards/box-jumps");
            await Veil(slot).FadeTo(0.85f, FlashSeconds).Cycles(2, CycleMode.Yoyo).InRealTime().Done;
        }
        await RealSeconds(CalmSeconds);
        Sounds.Play("rewards/box-charges");
        _imageBlindingLight.SceneObject.Activate();
        _imageBlindingLight.color = Color.White;
        _imageBlindingLight.Transform.LocalScale = default;
        await _imageBlindingLight.Transform.ScaleTo(1.6f, FadeSeconds * 2).Ease(Ease.InQuad).InRealTime().Done;
        atBrightest();
        _imageFragmentSkinBackdrop.FadeTo(0, FadeSeconds).InRealTime();
        mirror.FadeTo(0, FadeSeconds).InRealTime();
        await _imageBlindingLight.FadeTo(0, FadeSeconds * 2).InRealTime().Done;
        _imageBlindingLight.SceneObject.Deactivate();
    }

    async Routine Fly(Costume costume, int slot, float delay)
    {
        var veil = Veil(slot);
        var place = veil.Transform.LocalPosition.XY * Stage.PixelsPerUnit;
        var piece = Icon(CurrencyBinder.IconOf(costume.SkinItem), PieceSide).Centre().Middle();
        this.Holds(piece);
        piece.Transform.LocalScale = default;
        await piece.Transform.ScaleTo(1, AppearSeconds).Ease(Ease.OutBack).InRealTime().Done;
        await RealSeconds(HoldSeconds + delay);
        piece.Transform.ScaleTo(FlyingSize, FlySeconds).Ease(Ease.InQuad).InRealTime();
        if (!Screens.Current.movesLittle) piece.Transform.TurnBy(360, FlySeconds).Ease(Ease.InOutSine).InRealTime();
        await piece.Rect.ShiftTo(place, FlySeconds).Ease(Ease.InOutQuad).Done;
        piece.SceneObject.Destroy();
        Sounds.Play("menu/claim");
        _effectBarrierBreak.Rect.Shift = place;
        _effectBarrierBreak.Throw();
        await veil.FadeTo(0, VeilSeconds).InRealTime().Done;
    }

    Limb Veil(int slot) => figure![$"veil-{slot}"].Need<Limb>();

    /// <summary>Each costume has an order of its own, so that its face comes last.</summary>
    static int SlotOf(Costume costume, int piece) => ThreadOfFateSeason.Current.Mirror.GetValueOrDefault(costume.SkinId) is { } order ? order[piece] : piece;
}
