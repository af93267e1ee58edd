namespace Halvane.Game;

/// <summary>The bar of stars, the same at home and on the map: the next chests stand on it, behind what earlier chapters have taken.</summary>
/// <param name="Begin">The stars of the last chest before them.</param>
/// <param name="End">Those of the last chest on it or, behind all chests, of the next piece of a picture.</param>
/// <param name="Goal">Those that the player collects.</param>
public readonly record struct StarBar(int Begin, int End, int Goal, bool LeadsToPicture = false)
{
    /// <summary>So much of it the stars of earlier chapters fill: whoever has won many never finds it empty, and the chests need the rest.</summary>
    const float Before = 0.4f;

    /// <summary>How far on it a number of stars is, from 0 to 1.</summary>
    public float PlaceOf(int stars)
    {
        var before = Begin > 0 ? Before : 0;
        return End > Begin ? Math.Clamp(before + (1 - before) * (stars - Begin) / (End - Begin), 0, 1) : 1;
    }

    /// <summary>While the last chests wait, the player may have more than they take.</summary>
    public string Say(int stars) => stars > Goal ? Writing.Whole(stars) : $"{Writing.Whole(stars)} / {Writing.Whole(Goal)}";
}
