namespace Halvane.Game;

/// <summary>Green: what is there can be raised. Red: something can be taken.</summary>
public enum NoticeBadgeType { Green, Red }

/// <summary>Asks for a badge at a corner; <see cref="Marks"/> does it for whoever has something to mark.</summary>
public sealed record MsgRequestShowNoticeBadge(RectTransform RectArea, NoticeBadgeType BadgeType = NoticeBadgeType.Green)
{
    public Vector2? Offset { get; init; }

    public bool IsRight { get; init; } = true;

    /// <summary>Whether the badge that is there goes first.</summary>
    public bool IsHidePrevious { get; init; }

    public bool CanShow { get; init; } = true;

    public bool ForceShow { get; init; }

    public float CustomScale { get; init; } = 1;

    /// <summary>How many things wait there; the badge says so.</summary>
    public int Waiting { get; init; }
}

public sealed record MsgRequestHideNoticeBadge(RectTransform RectArea);
