namespace Halvane.Game;

/// <summary>
/// Saves all that the player has, a moment after somebody asked to, so that many requests at once make one save. The texts are made
/// on the main thread, where nothing changes meanwhile; another thread writes them. What could not be written is tried again until it is.
/// </summary>
/// <param name="files">All files of the player: what goes from one to another, as the patrol's haul does, is saved in both or in neither.</param>
sealed class Saver(Func<IEnumerable<SaveFile>> files) : IDisposable
{
    const float SecondsToNextTry = 15;
    const long Ended = long.MaxValue;

    readonly Lock writing = new();
    readonly UnfinishedSave unfinished = new();
    Task<bool>? next;
    long turns, lastWritten;
    List<(SaveFile File, Exception Fault)> lastFaults = [];

    /// <summary>Ends with the save that holds what is to be saved now, and says whether it was written.</summary>
    public Task<bool> Ask() => DataManager.IsLeaving ? Task.FromResult(SaveAtOnce()) : next ??= SaveAfter(DataManager.TIME_TO_SAVE_MS / 1000f);

    /// <summary>Saves before it returns, and says whether it was written.</summary>
    public bool SaveAtOnce()
    {
        if (IsHeldBack) return false;
        var save = Collect();
        return Settle(save.Faults, Write(save.Texts, StoredSettings.Saving(), ++turns));
    }

    /// <summary>Saves on another thread what there is at this moment, and says whether it was written.</summary>
    public async Task<bool> SaveInBackground()
    {
        if (IsHeldBack) return false;
        var (save, notes, turn) = (Collect(), StoredSettings.Saving(), ++turns);
        return Settle(save.Faults, await Background.Aside(() => Write(save.Texts, notes, turn)));
    }

    static bool IsHeldBack
    {
        get
        {
            if (DataManager.IsTesting) Log.Once("Note: Is testing. Skip saving.");
            return DataManager.IsTesting;
        }
    }

    public bool Has(SaveFile file) => unfinished.Has(file) || file.Exists;

    /// <summary>Reads what was saved last, or null when it could not be read.</summary>
    /// <param name="parse">Makes something of the text. If it throws or gives null, the text is damaged.</param>
    /// <param name="onDamage">Hears what could not be read.</param>
    public T? Read<T>(SaveFile file, Func<string, T?> parse, Action<string> onDamage) where T : class => unfinished.Read(file, parse, onDamage) ?? file.Read(parse, onDamage);

    /// <summary>Waits for a write under way, and lets no other begin.</summary>
    public void Dispose()
    {
        lock (writing) lastWritten = Ended;
    }

    // The player's seconds: a paused battle stops the game's.
    async Task<bool> SaveAfter(float wait)
    {
        await RealSeconds(wait);
        // To make the texts takes longer the more the player has.
        await Rested;
        next = null;
        // Before the texts are made: whoever hears of it may add something.
        MessageBroker.Default.Publish(new MsgPlayerDataChanged());
        return await SaveInBackground();
    }

    /// <summary>A feature whose text cannot be made costs nobody else the save.</summary>
    (List<(SaveFile File, string Text)> Texts, List<(SaveFile File, Exception Fault)> Faults) Collect()
    {
        var (texts, faults) = (new List<(SaveFile, string)>(), new List<(SaveFile, Exception)>());
        foreach (var file in files())
        {
            try
            {
                if (file.MakeText() is { } text) texts.Add((file, text));
            }
            catch (Exception fault)
            {
                faults.Add((file, fault));
            }
        }
        return (texts, faults);
    }

    /// <summary>Writes what has changed, and gives what could not be written.</summary>
    /// <param name="notes">Writes what the device has noted about the player.</param>
    List<(SaveFile File, Exception Fault)> Write(List<(SaveFile File, string Text)> texts, Action? notes, long turn)
    {
        lock (writing)
        {
            if (lastWritten == Ended) return [];
            // First, so that nobody is taught, and given, again what the save has already.
            notes?.Invoke();
            // Threads come in any order, but an older state must not replace a newer one.
            // What came of that one is what came of both.
            if (turn < lastWritten) return lastFaults;
            lastWritten = turn;
            return lastFaults = WriteAll(texts);
        }
    }

    List<(SaveFile File, Exception Fault)> WriteAll(List<(SaveFile File, string Text)> texts)
    {
        // Who only looks away for a moment should not wait for the disk.
        var changed = texts.FindAll(static one => one.Text != one.File.Written);
        try
        {
            if (changed.Count > 1 || unfinished.IsThere) unfinished.Write(changed);
        }
        catch (Exception fault)
        {
            return changed.ConvertAll(one => (one.File, fault));
        }
        var faults = new List<(SaveFile, Exception)>();
        foreach (var (file, text) in changed)
        {
            try
            {
                file.Write(text);
            }
            catch (Exception fault)
            {
                faults.Add((file, fault));
            }
        }
        if (faults.Count == 0) ExceptionLogger.Guard(unfinished.Delete);
        return faults;
    }

    bool Settle(params List<(SaveFile File, Exception Fault)>[] all)
    {
        (SaveFile File, Exception Fault)[] faults = [.. all.SelectMany(static some => some)];
        if (faults.Length == 0) return true;
        foreach (var (file, fault) in faults) file.OnFault(fault);
        MessageBroker.Default.Publish(new MsgSaveFailed());
        if (!DataManager.IsLeaving) next ??= SaveAfter(SecondsToNextTry);
        return false;
    }
}
