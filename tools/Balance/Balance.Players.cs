namespace Halvane.Tools;

static partial class Balance
{
    public const int PlayerLevels = 100;

    /// <summary>The experience that leads from level 1 to 2; each further level takes as much more.</summary>
    public const int ExperienceOfPlayerLevel = 100;

    public const int SecondsForAWing = 5 * 60;
}
