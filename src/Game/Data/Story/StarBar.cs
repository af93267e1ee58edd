namespace Halvane.Game;

/// <summary>The bar of stars, the same at home and on the map. It leads to the next chapter as long as that takes more of them, then from chest to chest.</summary>
/// <param name="Begin">The stars that its part for earlier chapters stands for.</param>
/// <param name="End">Those that open the next chapter or the last chest on it or, behind all chests, uncover the next piece of a picture.</param>
/// <param name="Goal">Those that the player collects.</param>
public readonly record struct StarBar(int Begin, int End, int Goal, bool LeadsToPicture = false, bool LeadsToChapter = false)
{
    /// <summary>So much of it the stars of earlier chapters fill: whoever has won many never finds it empty, and the chests need the rest.</summary>
    const float Before = 0.4f;

    /// <summary>How far on it a number of stars is, from 0 to 1.</summary>
    public float PlaceOf(int stars)
    {
        if (stars < Begin) return Before * stars / Begin;
        var before = Begin > 0 ? Before : 0;
        return End > Begin ? Math.Clamp(before + (1 - before) * (stars - Begin) / (End - Begin), 0, 1) : 1;
    }

    /// <summary>While the last chests wait, the player may have more than they take.</summary>
    public string Say(int stars) => stars > Goal ? Writing.Whole(stars) : $"{Writing.Whole(stars)} / {Writing.Whole(Goal)}";
}
