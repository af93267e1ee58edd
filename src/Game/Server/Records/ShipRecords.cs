namespace Halvane.Game;

/// <summary>The player's ships as the server tells them.</summary>
public sealed class WSMountData : WSBaseDataResponse
{
    public List<WSMountDetail> listMountDetail = [];
    public IMountInfo.MountType currentMountType, originalMountType;
}

public sealed class WSMountDetail : WSBaseDataResponse
{
    public int level, levelEvolution, exp;
    public IMountInfo.MountType mountType;
    public List<int>? levelSkills;
    public int soulStone, genericSoulStone;
    public bool hasSummoned;
    public string? weaponId, hatId, jewelId;
}
