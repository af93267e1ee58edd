namespace Halvane.Game;

/// <summary>What an upgrade has made of one of an equipment's stats.</summary>
public readonly record struct EquipmentStatUpgradeResultData(EquipmentItemStatId StatId, double OldStatValue, double NewStatValue, bool IsNewStat);
