using static Halvane.Game.EquipmentItemStatId;

namespace Halvane.Game;

// What is done each time the player's data was loaded. Older versions rolled some stats wrongly; each of their faults is
// mended once in a player's life.
public sealed partial class InventoryData
{
    /// <summary>More than this no flat attack can be.</summary>
    const float OversizedFlatAttack = 10000;

    static readonly RandomValue FlatAttack = new(50, 250);

    public void ValidateData()
    {
        UnknownThings.SetAside(equipments, ref unknownEquipments, static item => GameInformation.instance.GetEquipmentInfo(item.infoId) is not null);
        if (EquipmentSlotVersion != GameInformation.instance.EquipmentSlotInfoVersion) InitSlotInfo();
        MendFlatAttacks();
        MendZeroBaseValues();
        ReplaceIdleStats();
        unlockedEquipments ??= [];
        if (!didGenerateUnlockedEquipments) unlockedEquipments = [.. unlockedEquipments.Union(equipments.Select(item => item.infoId))];
        didGenerateUnlockedEquipments = true;
        if (basicSlotEquipmentInfo is not null) (countTimeExtendSlotEquipment, basicSlotEquipmentInfo) = BasicSlotInfo.Reached(Steps, CurrentEquipmentSlotFromBuy);
    }

    void MendFlatAttacks()
    {
        var stats = equipments.Select(item => item.substats?.Find(stat => stat.id == IncreaseMountFlatAttack)).OfType<EquipmentItemStatData>();
        if (!didCheckFlatAttack)
            foreach (var stat in stats.Where(stat => stat.baseValue < FlatAttack.min))
            {
                var growth = IsZero(stat.baseValue) ? 1 : stat.value / stat.baseValue;
                stat.baseValue = FlatAttack.Random;
                stat.value = growth * stat.baseValue;
            }
        else if (!didCheckFlatAttackInfinity)
            foreach (var stat in stats.Where(stat => stat.value > OversizedFlatAttack))
                stat.value = stat.baseValue = FlatAttack.Random;
        didCheckFlatAttack = didCheckFlatAttackInfinity = true;
    }

    void MendZeroBaseValues()
    {
        if (didCheckZeroBaseValue) return;
        didCheckZeroBaseValue = true;
        foreach (var item in equipments)
            foreach (var stat in item.substats?.Where(stat => IsZero(stat.baseValue)) ?? [])
                if (GameInformation.instance.GetEquipmentInfo(item.infoId)?.poolSecondaryStats.Find(one => one.id == stat.id) is { } rolled)
                    stat.baseValue = rolled.rdValue.Random;
    }

    /// <summary>Extras for hunts never did anything. Others have taken their place, in old pieces too.</summary>
    void ReplaceIdleStats()
    {
        foreach (var item in equipments)
        {
            if (GameInformation.instance.GetEquipmentInfo(item.infoId) is not { } info) continue;
            if (IsIdle(item.primaryStat)) Replace(item.primaryStat, info.primaryStat);
            foreach (var stat in item.substats?.Where(IsIdle) ?? [])
                if (info.poolSecondaryStats.Find(one => !item.substats!.Exists(own => own.id == one.id)) is { } other) Replace(stat, other);
        }

        static bool IsIdle(EquipmentItemStatData stat) => stat.id is >= IncreaseMiningPowerOnEveryLand and <= DecreaseMiningTimeByMinune;

        static void Replace(EquipmentItemStatData stat, EquipmentItemStatInfo other)
        {
            var growth = IsZero(stat.baseValue) ? 1 : stat.value / stat.baseValue;
            (stat.id, stat.baseValue) = (other.id, other.rdValue.Random);
            stat.value = growth * stat.baseValue;
        }
    }

    static bool IsZero(float value) => MathF.Abs(value) < 8 * float.Epsilon;
}
