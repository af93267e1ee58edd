namespace Halvane.Game;

// Which backup in the cloud this device has seen. Only that one it replaces unasked.
public sealed partial class DataManager
{
    /// <summary>The last one was not the player's own wish, and so keeps him from none.</summary>
    [JsonMapperIgnore] public bool wasBackedUpByItself;

    /// <summary>There is one that the device has not seen, and the player was asked about it, but didn't decide.</summary>
    [JsonMapperIgnore] public bool hasPutOffOther;

    /// <summary>This game was saved there, loaded from there, or preferred to it.</summary>
    public void KnowBackup(string mark) => (backupMark, triedBackupMark, hasPutOffOther) = (mark, "", false);

    public bool Knows(CloudSave saved) => saved.Mark == backupMark || saved.Mark == triedBackupMark
        // Older versions gave no marks. What they saved here is no younger than the time that was noted for it.
        || backupMark == "" && saved.Data is { } data && data.lastDateOnline <= lastSaveTime;
}
