using Halvane.Game.Battle;

namespace Halvane.Game;

// What a way from scene to scene waits for. None of it may lock the player out.
public sealed partial class SceneLoader
{
    const float LongestWait = 20, LongestFarewell = 3, LongestPainting = 3;

    readonly List<Func<bool>> _beginLoadingConditions = [], _endLoadingConditions = [];

    /// <summary>The next way waits for this before it leaves the old scene.</summary>
    public SceneLoader RegisterBeginLoadingChecking(Func<bool> condition)
    {
        _beginLoadingConditions.Add(condition);
        return this;
    }

    /// <summary>The next way waits for this before it shows the new scene.</summary>
    public SceneLoader RegisterEndLoadingChecking(Func<bool> condition)
    {
        _endLoadingConditions.Add(condition);
        return this;
    }

    static async Task TaskWaitConditionChecking(List<Func<bool>> conditions)
    {
        if (!await AtMost(LongestWait, () => conditions.TrueForAll(static holds => holds()))) Log.Error("A scene goes on without what it was to wait for.");
        conditions.Clear();
    }

    static async Task TaskWaitForResult()
    {
        if (!await AtMost(LongestWait, static () => !Battles.Mode.HasResult || DataManager.Instance.HasBattleResult)) Log.Error("The battle has no result.");
    }

    /// <summary>Waits for something, but only so many of the player's seconds; says whether it came about.</summary>
    static async Task<bool> AtMost(float seconds, Func<bool> holds)
    {
        var (patience, hasCome) = (World.Current.Clock.RealNow + seconds, false);
        await Until(() => (hasCome = holds()) || World.Current.Clock.RealNow > patience);
        return hasCome;
    }
}
