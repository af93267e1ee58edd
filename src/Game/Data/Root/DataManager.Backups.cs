namespace Halvane.Game;

// Which backup in the cloud this device has seen. Only that one it replaces unasked.
public sealed partial class DataManager
{
    /// <summary>This game was saved there, loaded from there, or preferred to it.</summary>
    public void KnowBackup(string mark) => (backupMark, triedBackupMark) = (mark, "");

    public bool Knows(CloudSave saved) => saved.Mark == backupMark || saved.Mark == triedBackupMark
        // Older versions gave no marks. What they saved here is no younger than the time that was noted for it.
        || backupMark == "" && saved.Data is { } data && data.lastDateOnline <= lastSaveTime;
}
