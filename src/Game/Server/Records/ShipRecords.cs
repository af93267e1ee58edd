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

public sealed class WSEvolveMountResponse : WSBaseDataResponse
{
    public int levelEvolution, gold, soulStone, genericShipPart;
}

public sealed class WSFeedMountResponse : WSBaseDataResponse
{
    public bool isLevelUp;
}

public sealed class WSSummonMountResponse : WSBaseDataResponse
{
    public int soulStone, gold;
}

public sealed class WSQuickSummonMountResponse : WSBaseDataResponse
{
    public int diamond;
}

public sealed class WSUpgradeMountSkillResponse : WSBaseDataResponse
{
    public int soulStone;
    public List<int>? levelSkills;
    public int gold;
}

public sealed class WSUpgradeEquipmentResponse : WSBaseDataResponse
{
    public int gold, diamond;
    public EquipmentItemData? newEquipment;
}
