using Costume = Halvane.Game.ThreadOfFateSkinData.SkinFragmentData;

namespace Halvane.Game;

/// <summary>The season's costumes side by side. One whose chapter the player hasn't reached is locked.</summary>
public sealed class ThreadOfFateSkinButtonView : ScreenPart
{
    const float Side = 184, Gap = 46;

    public required Stack cells;

    public static ThreadOfFateSkinButtonView Make() => Row(Gap).Left(46).Bottom(232).Height(246).As(out var cells).With(new ThreadOfFateSkinButtonView { cells = cells });

    public void Init(IEnumerable<Costume> costumes, Costume chosen, Action<Costume> tapped)
    {
        cells.Emptied();
        foreach (var costume in costumes)
        {
            var look = costume.Look!;
            var cell = Cell(look.Pilot, look.Frame, side: Side);
            cell.isLocked = !costume.IsUnlocked;
            cell.isChosen = costume == chosen;
            cell.Tapped = () => tapped(costume);
            cells.Holds(Column(10,
                cell.Badge(badge => badge.New(costume is { IsUnlocked: true, HasNews: true })),
                Text(MountRadevavoDkinLocalization.LocalizedString(look.SkinTier), Styles.Body.Centred())).Width(Side));
        }
    }
}
