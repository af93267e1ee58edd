namespace Halvane.Game;

/// <summary>What is in one of the boxes on the table.</summary>
public sealed class WSRewardSerializeDataEventBlindBox : WSRewardSerializeData
{
    public enum BlindBoxEventType { None, Bomb }

    public BlindBoxEventType EventType;

    /// <summary>Its place among all that may be in this room's boxes.</summary>
    public int entry;

    /// <summary>The bomb was put out, and nobody can open the box again.</summary>
    public bool isGone;

    public bool IsBomb => EventType == BlindBoxEventType.Bomb;
}
