namespace Halvane.Game;

// Which backup in the cloud this device has seen, and whether the player has more by now. Only that one it replaces unasked.
public sealed partial class DataManager
{
    /// <summary>This run of the game has seen what is there.</summary>
    [JsonMapperIgnore] public bool hasSeenBackup;

    /// <summary>There is one that the device has not seen, and the player was asked about it, but didn't decide.</summary>
    [JsonMapperIgnore] public bool hasPutOffOther;

    /// <summary>Whether he has flown, got or spent anything since. Who only looks around leaves no game behind about which his other device would have to ask.</summary>
    public bool HasNewsForBackup => backedUpDeeds != Deeds;

    /// <summary>What he has and has done, as far as a difference would tell.</summary>
    public string Deeds => string.Join(' ', totalBattleEnter, playerData.level, playerData.exp, playerData.gold, playerData.diamond,
        playerData.stackableItemNums?.Sum(static one => (long)one.quantity), playerData.listPurchasedIAP.Count, petData.listPetDetail.Count, inventoryData.equipments.Count,
        mountData.listMountDetail.Sum(static ship => ship.soulStone), petData.petShards.Sum(static shard => shard.quantity));

    /// <summary>Something has come that can be had only once, whatever it was.</summary>
    public void WantBackup() => backedUpDeeds = "";

    /// <summary>This game was saved there, loaded from there, or preferred to it.</summary>
    public void KnowBackup(string mark) => (backupMark, triedBackupMark, hasPutOffOther) = (mark, "", false);

    /// <summary>The cloud has this very game.</summary>
    /// <param name="deeds">As they were when it was packed.</param>
    public void NoteBackup(DateTime now, string deeds) => (lastSaveTime, backedUpDeeds, hasSeenBackup) = (now, deeds, true);

    /// <summary>Nothing of this game is there yet.</summary>
    public void ForgetBackup() => (lastSaveTime, hasSeenBackup) = (default, false);

    public bool Knows(CloudSave saved) => saved.Mark == backupMark || saved.Mark == triedBackupMark
        // Older versions gave no marks. What they saved here is no younger than the time that was noted for it.
        || backupMark == "" && saved.Data is { } data && data.lastDateOnline <= lastSaveTime;
}
