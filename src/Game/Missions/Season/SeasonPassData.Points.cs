namespace Halvane.Game;

// Points lead from level to level, up to the last.
public sealed partial class SeasonPassData
{
    public bool IsMaxedPointsInLevel => currentPoint >= maxPoint;

    public bool IsMaxedOut => IsMaxedLevels() && IsMaxedPointsInLevel;

    public bool IsMaxedLevels()
    {
        if (currentStep < maxStep) return false;
        currentStep = maxStep;
        return true;
    }

    public void AddLevel(int step)
    {
        currentStep = Math.Clamp(currentStep + step, 0, maxStep);
        if (IsMaxedLevels()) currentPoint = maxPoint;
    }

    /// <summary>Sells the points of a whole level, a diamond each.</summary>
    public Deal BuyLevel() => new(PriceInfo.Diamonds(maxPoint), () => [new(ItemInfo.ItemID.SeasonPoint, maxPoint)]) { source = "the season", stands = () => !IsMaxedLevels() };

    /// <summary>What goes beyond the last level is lost.</summary>
    public void AddPoints(int points)
    {
        if (IsMaxedLevels()) return;
        var all = (long)currentPoint + points;
        currentPoint = (int)(all % maxPoint);
        AddLevel((int)Math.Min(all / maxPoint, maxStep));
        onPointsChanged?.Invoke(this);
    }
}
