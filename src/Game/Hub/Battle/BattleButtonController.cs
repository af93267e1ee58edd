namespace Halvane.Game;

/// <summary>The way into a mode of the hub: open, or behind a padlock.</summary>
public sealed class BattleButtonController : ScreenPart
{
    /// <summary>Normal is locked, highlighted is open.</summary>
    public enum State { Normal = 0, Highlighted = 1 }

    /// <summary>How long the padlock takes to fall.</summary>
    const float UnlockSeconds = 2;

    public required Button _button;
    public required Picture _imgIcon;
    public required UILockAnimation _lock;

    public State currentState { get; private set; } = State.Highlighted;

    public Button MainButton => _button;

    /// <summary>One with its picture and its name.</summary>
    public static BattleButtonController ModeButton(string icon, string name) =>
        Make(new Button(), [
            new Picture { sprite = "ui/parts/button-quiet" },
            Icon(icon, 88).Centre().Top(10).As(out var picture),
            Padlock(60).Right(-8).Top(-10).As(out var padlock),
            Text(name, Styles.Small.Centred() with { Color = Palette.Soft }).Width(144).Centre().Top(132).Height(40)]).Size(128).As(out var button)
        .With(new BattleButtonController { _button = button, _imgIcon = picture, _lock = padlock });

    public void SetTabState(State state)
    {
        currentState = state;
        _button.interactable = state == State.Highlighted;
        if (state == State.Normal) _lock.ResetUI();
        else _lock.SceneObject.Deactivate();
    }

    /// <summary>The player has won the way in.</summary>
    public async Task PlayUnlockAnimation(Action? onFinished = null)
    {
        _lock.StartAnimationUnlock();
        await Seconds(UnlockSeconds);
        onFinished?.Invoke();
    }
}
