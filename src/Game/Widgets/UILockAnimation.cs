namespace Halvane.Game;

/// <summary>A padlock over something that is closed. It springs open and falls off when the player has earned that.</summary>
public sealed class UILockAnimation : ScreenPart
{
    const float ShakeSeconds = 0.3f, HopSeconds = 0.2f, FallSeconds = 0.45f;

    Picture Padlock => field ??= SceneObject.Need<Picture>();

    /// <summary>Puts it back, closed.</summary>
    public void ResetUI()
    {
        Transform.StopTweens();
        (Padlock.sprite, Padlock.color, Rect.Shift, Transform.Heading) = ("ui/icons/lock", Color.White, default, 0);
        SceneObject.Activate();
    }

    /// <summary>Somebody wants in, but not yet.</summary>
    public void Shake() => Rect.Shake(10);

    public void StartAnimationUnlock(Action? onUnlocked = null)
    {
        ResetUI();
        Rect.Shake(8, ShakeSeconds).Then(() =>
        {
            Sounds.Play("menu/upgrade");
            Padlock.sprite = "ui/icons/lock-open";
            Rect.ShiftTo(new(0, 30), HopSeconds).Ease(Ease.OutQuad).Then(() => Rect.ShiftTo(new(0, -160), FallSeconds).Ease(Ease.InQuad));
            Transform.TurnTo(-25, HopSeconds + FallSeconds).InRealTime();
            Padlock.FadeTo(0, FallSeconds).Delay(HopSeconds).InRealTime().Then(() =>
            {
                SceneObject.Deactivate();
                onUnlocked?.Invoke();
            });
        });
    }
}
