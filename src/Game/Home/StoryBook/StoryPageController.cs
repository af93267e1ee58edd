using Halvane.Engine.Text;
using Halvane.Game.Battle;

namespace Halvane.Game;

/// <summary>An open page of the story book.</summary>
public sealed class StoryPageController : ScreenPart
{
    const float Pause = 0.5f, PieceSeconds = 0.3f, TextSeconds = 0.2f;

    static readonly TextStyle Ink = Styles.Body.Centred().Wrapped() with { Color = "#5a3a1a", Size = 38 };

    public required Label txtContent;
    public required StoryPieceController[] pieceCtrls;
    public required Confetti unlockParticle;

    public static StoryPageController View() =>
        Pane(
            Grid(2, 0, Many(StoryPage.Pieces, StoryPieceController.View, out var pieces)).Centre().Top(0),
            Text("", Ink).Across(70, 70).Top(StoryPieceController.Height * 2 + 24).Height(330).As(out var story),
            Pane().Size(0).Centre().Top(StoryPieceController.Height).With(new Confetti()).As(out var paper))
        .With(new StoryPageController { txtContent = story, pieceCtrls = pieces, unlockParticle = paper });

    static LevelUpInfo Info => GameInformation.instance.levelUpInfos;

    /// <param name="showUnlockEffect">The newest picture is still to be shown.</param>
    public void SetData(int pageIndex, StoryPage data, int currentLevel, bool showUnlockEffect)
    {
        foreach (var (at, piece) in pieceCtrls.Index())
            piece.SetData(at, IsSeen(at), Info.getUnlockedStoryPiece(pageIndex, at), LevelUpInfo.LevelOfPiece(pageIndex, at));
        txtContent.text = IsSeen(StoryPage.Pieces - 1) ? data.story : Texts.Get("UI/StoryBook Collect All");

        bool IsSeen(int piece) => LevelUpInfo.IsPieceUnlocked(currentLevel, pageIndex, piece) && !(showUnlockEffect && Info.IsNewestPiece(currentLevel, pageIndex, piece));
    }

    /// <summary>Lets the newest picture appear, and the story with the last one.</summary>
    public async Routine ShowUnlockEffect(int pageIndex, StoryPage data, int currentLevel)
    {
        var piece = Info.LatestPieceIndexForLevel(currentLevel);
        await RealSeconds(Pause);
        Sounds.Play("rewards/reveal-rare");
        SetData(pageIndex, data, currentLevel, showUnlockEffect: false);
        pieceCtrls[piece].FadeIn(PieceSeconds);
        unlockParticle.Throw();
        if (piece < StoryPage.Pieces - 1) return;
        txtContent.color = Color.White.Fade(0);
        await RealSeconds(PieceSeconds);
        txtContent.TintTo(Color.White, TextSeconds).InRealTime();
    }
}
