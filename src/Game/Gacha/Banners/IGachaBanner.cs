namespace Halvane.Game;

/// <summary>A supply of its own that is there for a time, and from which one or ten are drawn.</summary>
public interface IGachaBanner
{
    /// <summary>The shop's supply that it is like.</summary>
    ItemInfo.ItemID Supply { get; }

    bool IsEventRunning { get; }

    PriceInfo UsualPriceOf(int quantity);

    PriceInfo PriceOf(int quantity);

    Deal Draw(int quantity);
}
