namespace Halvane.Game;

// Experience flies to the bar from where it was won. What is won meanwhile waits for its turn.
public sealed partial class HomePanelController
{
    const int ExpOfPiece = 8;

    readonly Queue<(int Exp, Vector3 From)> gains = [];
    Action? gained;
    bool isGaining;

    /// <param name="fromPosition">Where it was won, on the screen.</param>
    /// <param name="onFinished">Called once all that waits has been shown, in place of what was to be called before.</param>
    public void ShowEffectAndGainExp(int exp, Vector3 fromPosition, Action? onFinished = null)
    {
        gained = onFinished;
        gains.Enqueue((exp, fromPosition));
        // Not the panel's own routine: it goes on while another tab is in front.
        if (!isGaining) Background.Start(ShowGains());
    }

    async Routine ShowGains()
    {
        isGaining = true;
        while (gains.TryDequeue(out var gain))
        {
            await FlyingPieces.Fly("star", gain.Exp / ExpOfPiece, MainCanvasGroup.SceneObject, gain.From, _sliderExp.Transform);
            if (IsDestroyed) return;
            var (level, exp) = (_level, _exp + gain.Exp);
            for (; exp >= Rules.GetExpForLevel(level) && !Rules.isLevelMaxed(level); level++) exp -= Rules.GetExpForLevel(level);
            SetLevel(level, exp, animated: true, isCheckLevelUp: false);
        }
        isGaining = false;
        gained?.Invoke();
    }
}
