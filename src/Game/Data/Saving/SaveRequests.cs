namespace Halvane.Game;

/// <summary>Saves a moment after it was asked to, so that many requests at once make one save.</summary>
sealed class SaveRequests(float seconds, Func<Task> save)
{
    Task? next;

    /// <summary>Ends with the save that holds what is to be saved now.</summary>
    public Task Ask() => next ??= SaveSoon();

    // The player's seconds: a paused battle stops the game's.
    async Task SaveSoon()
    {
        await RealSeconds(seconds);
        next = null;
        await save();
    }
}
