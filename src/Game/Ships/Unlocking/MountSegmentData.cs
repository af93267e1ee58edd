using System.Globalization;

namespace Halvane.Game;

/// <summary>For which players a ship is there, and from when on.</summary>
public class MountSegmentData
{
    /// <summary>Off, it is there for everybody.</summary>
    public bool IsEnabled { get; init; }

    /// <summary>All of them must hold.</summary>
    public List<UserSegmentData> Segments { get; init; } = [];

    /// <summary>What cannot be read as a date holds nobody up.</summary>
    public string DateStart { get; init; } = "";

    public DateTime DateStartChecking =>
        DateTimeOffset.TryParse(DateStart, CultureInfo.InvariantCulture, out var date) ? date.DateTime : DateTime.MinValue;

    public bool HasPassDateStartChecking => DateStartChecking <= DateTimeHelper.Instance.GetTimeNow();

    public bool IsMatchSegments => Segments.TrueForAll(segment => segment.IsMatched());

    public bool IsMatchMountSegments() => HasPassDateStartChecking && IsMatchSegments;
}

/// <summary>The same for a pet.</summary>
public sealed class PetSegmentData : MountSegmentData
{
    public bool IsMatchPetSegments() => IsMatchMountSegments();
}
