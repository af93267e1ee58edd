namespace Halvane.Game;

// Experience flies to the bar from where it was won. What is won meanwhile waits for its turn.
public sealed partial class HomePanelController
{
    const int ExpOfPiece = 8, FewestPieces = 4, MostPieces = 15;
    const float BetweenPieces = 0.07f, Spread = 70;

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
            await Fly(gain.From, Math.Clamp(gain.Exp / ExpOfPiece, FewestPieces, MostPieces));
            if (IsDestroyed) return;
            var (level, exp) = (_level, _exp + gain.Exp);
            for (; exp >= Rules.GetExpForLevel(level) && !Rules.isLevelMaxed(level); level++) exp -= Rules.GetExpForLevel(level);
            SetLevel(level, exp, animated: true, isCheckLevelUp: false);
        }
        isGaining = false;
        gained?.Invoke();
    }

    async Routine Fly(Vector3 from, int count)
    {
        Sounds.Play("rewards/reward");
        var flying = count;
        for (var piece = 0; piece < count; piece++)
        {
            var star = Icon("star", 56);
            MainCanvasGroup.SceneObject.Add(star.SceneObject);
            star.Transform.Position = from;
            star.Transform.LocalScale = default;
            Background.Start(Follow(star, BetweenPieces * (piece + 1), BetweenPieces * (count - 1 - piece) / 2));
        }
        await Until(() => flying == 0 || IsDestroyed);

        async Routine Follow(Picture star, float start, float rest)
        {
            var random = World.Current.Random;
            var aside = new Vector3(random.NextSingle() - 0.5f, -random.Next(2), 0) * Spread;
            star.Transform.ScaleTo(1, 0.27f).Ease(Ease.OutQuad).Delay(start).InRealTime();
            await star.Transform.MoveTo(from + aside, 0.3f).Ease(Ease.OutQuad).Delay(start).InRealTime().Done;
            star.Transform.ScaleTo(0.5f, 0.9f).Ease(Ease.OutQuad).Delay(rest).InRealTime();
            await star.Transform.MoveTo(_sliderExp.Transform.Position, 1).Ease(Ease.InOutQuart).Delay(rest).InRealTime().Done;
            star.SceneObject.Destroy();
            flying--;
        }
    }
}
