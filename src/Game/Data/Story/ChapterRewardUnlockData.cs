namespace Halvane.Game;

/// <summary>The star chests of one chapter that the player has reached.</summary>
public sealed class ChapterRewardUnlockData
{
    /// <summary>The chapter, from 0.</summary>
    public int _id;

    /// <summary>One for each chest that is unlocked, in their order: whether its reward was taken.</summary>
    public List<bool>? _isOpened;

    public ChapterRewardUnlockData() { }

    public ChapterRewardUnlockData(int id) => _id = id;

    public int ID => _id;

    public List<bool> IsOpened => _isOpened ??= [];

    /// <summary>The chests whose rewards wait.</summary>
    public int CountUnlocked => IsOpened.Count(opened => !opened);

    public int CountClaimed => IsOpened.Count(opened => opened);

    /// <summary>The first chest whose reward waits; 0 when none does.</summary>
    public int CurrentUnlocked => Math.Max(0, IsOpened.IndexOf(false));

    /// <summary>The last chest before the first whose reward waits; 0 when there is none.</summary>
    public int CurrentClaimed => Math.Max(0, IsOpened.TakeWhile(opened => opened).Count() - 1);

    public void Unlock() => IsOpened.Add(false);

    /// <summary>Takes the reward of the first chest that has one.</summary>
    public void Claim()
    {
        if (IsOpened.IndexOf(false) is >= 0 and var chest) IsOpened[chest] = true;
    }
}
