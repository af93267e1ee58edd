/*
 * Shows one drawn ship as a card that is built once, filled, slid in and then lit up. Card lays
 * out the parts, UpdateContent fills them for a reward, Arrive and SkipAnimation handle the
 * entrance, and ShowGlowUp adds the flash and the light. UpdateContent has to come before
 * ShowGlowUp, because it stores the grade that decides on the glow and folds the light away for it
 * to unfold.
 */
using Halvane.Game.Battle;

namespace Halvane.Game;

/// <summary>A ship that was drawn, on a card in the colours of its rarity: new, or with the soul stones that came of it.</summary>
public sealed class GachaShardViewController : ScreenPart
{
    /// <summary>As the cards are drawn.</summary>
    const float Width = 240, Height = 340, PocketHeight = 134;

    const float SlideSeconds = 0.6f, SlideFrom = 100, FlashSeconds = 0.25f, GrowSeconds = 0.6f;

    public required CanvasGroup all;
    public required Picture light, back, ship, pocket, element, flash;
    public required Stack stars;
    public required Label isNew;
    public required Stack stones;
    public required Picture stone;
    public required Label count;
    public required Confetti sparks;

    /// <summary>
    /// The slide and the fade of the latest Arrive; IsMoving and SkipAnimation know of these two
    /// alone, not of the flash or the glow.
    /// </summary>
    readonly List<Tween> appearing = [];
    float starSize;
    Grade grade;

    public bool IsMoving => appearing.Exists(static motion => motion.IsRunning);

    public static GachaShardViewController Card(float width)
    {
        // The scale against the drawn size, by which the measures below are multiplied: a width of
        // 360 gives 1.5, so the card is 510 high and its stars are 60.
        var drawn = width / Width;
        return Pane(
            Image("ui/parts/glow").Fill(-14 * drawn).As(out var light),
            Image("").Fill().As(out var back),
            Image("").Size(214 * drawn, 190 * drawn).Centre().Top(38 * drawn).As(out var ship),
            Image("").Across().Bottom(0).Height(PocketHeight * drawn).As(out var pocket),
            Row(-4 * drawn).Packed(Side.Middle).Across().Bottom(108 * drawn).Height(40 * drawn).As(out var stars),
            Icon("fire", 52 * drawn).Right(4 * drawn).Top(20 * drawn).As(out var element),
            Text(Texts.Get("UI/New"), Styles.OnSky(MathF.Round(52 * drawn)).Centred() with { Color = Palette.Trim }).Across().Bottom(20 * drawn).Height(80 * drawn).As(out var isNew),
            Row(4 * drawn,
                Image("").Size(80 * drawn).As(out var stone),
                Text("", Styles.OnSky(MathF.Round(48 * drawn))).As(out var count)).Packed(Side.Middle).Across().Bottom(20 * drawn).Height(84 * drawn).As(out var stones),
            Image("ui/parts/veil").Fill().Hidden().As(out var flash),
            Pane().Size(0).Centre().Middle().With(Confetti.Sparks()).As(out var sparks)).Size(width, Height * drawn).As(out var card)
        .With(new GachaShardViewController
        {
            all = card.With(new CanvasGroup()), light = light, back = back, ship = ship, pocket = pocket, stars = stars,
            element = element, isNew = isNew, stones = stones, stone = stone, count = count, flash = flash, sparks = sparks, starSize = 40 * drawn,
        });
    }

    public void UpdateContent(WSRewardData reward, IMountInfo drawn)
    {
        grade = drawn.Frame;
        var name = $"{grade}".ToLowerInvariant();
        (back.sprite, pocket.sprite, ship.sprite) = ($"ui/opening/ship-cards#base-{name}", $"ui/opening/ship-cards#cover-{name}", drawn.Portrait);
        element.sprite = $"ui/icons/{drawn.element}";
        // Without this, a card that is filled again would add its new stars to the old ones.
        stars.Emptied();
        for (var i = 0; i < drawn.basicLevelEvolution; i++) stars.Holds(Icon("star", starSize));
        // The word for a new ship and the row of stones share the same place at the bottom, so
        // exactly one of them is active.
        isNew.SceneObject.SetActive(reward.IsMountReward);
        stones.SceneObject.SetActive(!reward.IsMountReward);
        if (reward.item is { } item) (stone.sprite, count.text) = (PathOf(item.myInfo?.icon ?? "gift"), Writing.Amount(item.quantity));
        light.color = Palette.LightOf(grade);
        // With no height the light can't be seen until ShowGlowUp scales it up.
        light.Transform.LocalScale = new(1, 0, 1);
    }

    /// <summary>Slides to its place.</summary>
    public TweenEnd Arrive(bool fromAbove, float delay)
    {
        // Keeps the card invisible while it waits out its delay.
        all.alpha = 0;
        appearing.Clear();
        appearing.Add(Rect.ComeFrom(new(0, fromAbove ? SlideFrom : -SlideFrom), SlideSeconds, delay));
        var fade = all.FadeTo(1, SlideSeconds).Delay(delay).InRealTime();
        appearing.Add(fade);
        // The fade has the same length and delay as the slide, so its end stands for both.
        return fade.Done;
    }

    /// <summary>Is at its place at once.</summary>
    public void SkipAnimation()
    {
        foreach (var motion in appearing) motion.Complete();
    }

    /// <summary>Flashes, and stands in the light of its rarity from now on. Common ones give none.</summary>
    public void ShowGlowUp()
    {
        // The light then keeps the zero height from UpdateContent.
        if (grade == Grade.R) return;
        flash.color = Color.White.Fade(0);
        flash.SceneObject.Activate();
        // Two cycles of 0.25 seconds, up to 0.8 and back to 0, after which the veil is switched
        // off again.
        flash.FadeTo(0.8f, FlashSeconds).Cycles(2, CycleMode.Yoyo).InRealTime().Then(() => flash.SceneObject.Deactivate());
        light.Transform.ScaleTo(1, GrowSeconds).Ease(Ease.InOutSine).InRealTime();
        // The comparison relies on Grade being declared from common to rare.
        if (grade >= Grade.SSR) sparks.Throw();
    }
}
