namespace Halvane.Game;

/// <summary>What comes out of a box: a reward, or a bomb.</summary>
public sealed class BlindBoxRewardCellController : ScreenPart
{
    const float FadeSeconds = 0.3f, LeaveSeconds = 0.5f, TickSeconds = 0.9f, BlastSeconds = 0.25f;

    static readonly Color Hot = "#ff5a3c";

    public required RewardCellNewController _rewardCell;
    public required Picture _imgBomb;
    public required CanvasGroup CanvasGroup;

    public static BlindBoxRewardCellController Make(float side) =>
        Pane(RewardCell(side).SetClickableState(false).As(out var reward), Image(BlindBoxHelper.Art("bomb")).Fill(-side * 0.08f).As(out var bomb)).Size(side)
        .With(new CanvasGroup()).As(out var group)
        .With(new BlindBoxRewardCellController { _rewardCell = reward, _imgBomb = bomb, CanvasGroup = group });

    /// <summary>Nothing is a bomb.</summary>
    public void SetData(WSRewardSerializeData? reward)
    {
        Transform.StopTweens();
        CanvasGroup.alpha = 1;
        (Rect.Shift, _imgBomb.color, _imgBomb.Transform.LocalScale) = (default, Color.White, Vector3.One);
        _imgBomb.SceneObject.SetActive(reward is null);
        _rewardCell.SceneObject.SetActive(reward is not null);
        if (reward?.ToWSRewardData() is { } shown) _rewardCell.SetData(shown);
        SceneObject.Activate();
    }

    /// <summary>Comes out, and grows to its size.</summary>
    public Tween Appear(float size, float seconds)
    {
        Transform.LocalScale = default;
        return Transform.ScaleTo(size, seconds).Ease(Ease.OutBack).InRealTime();
    }

    public Tween FadeAway() => CanvasGroup.FadeTo(0, LeaveSeconds).InRealTime();

    /// <summary>Flies to something else on the screen.</summary>
    public Tween FlyTo(RectTransform target, float seconds)
    {
        Transform.ScaleTo(0.3f, seconds).Ease(Ease.OutSine).InRealTime();
        CanvasGroup.FadeTo(0, FadeSeconds).Delay(seconds - FadeSeconds).InRealTime();
        var way = Rect.Above!.ToLocal(target.ToWorld(default)) - Rect.Above.ToLocal(Rect.ToWorld(default));
        return Rect.ShiftTo(way.XY, seconds).Ease(Ease.InOutQuad);
    }

    /// <summary>Ticks, glows and goes off.</summary>
    public async Routine PlayBombAnimation()
    {
        _imgBomb.TintTo(Hot, TickSeconds).InRealTime();
        await _imgBomb.Rect.Shake(14, TickSeconds).Done;
        Sounds.Play("foes/explosion");
        _imgBomb.FadeTo(0, BlastSeconds).InRealTime();
        await _imgBomb.Transform.ScaleTo(2.4f, BlastSeconds).Ease(Ease.OutQuad).InRealTime().Done;
    }
}
