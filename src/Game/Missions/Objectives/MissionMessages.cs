using Halvane.Game.Battle;

namespace Halvane.Game;

/// <summary>A battle is over.</summary>
public readonly record struct MissionPlayMetricsMessage(
    GameSetting.GamePlayMode Mode, Dictionary<IEnemyController.TypeEnemy, int>? DictMonsterKill, int Score, bool IsWin) : IMissionMessage;

/// <summary>A stage of the story was won.</summary>
public readonly record struct MissionMainStoryMessage(int MapIndex, int Stars, bool IsWin) : IMissionMessage;

/// <summary>What a patrol has brought was taken.</summary>
public readonly record struct MissionAutoPatrolMessage(int Level, int Time) : IMissionMessage;

public readonly record struct MissionSupplyBoxMessage(ObjectiveSupplyBox.ESupplyBox SupplyBoxType, ObjectiveSupplyBox.ESupplyBoxRarity Rarity, int Quantity) : IMissionMessage;

/// <summary>An egg was opened.</summary>
public readonly record struct MissionTimeboxMessage(EggSlotData TimeboxInfo, int Amount) : IMissionMessage
{
    public ObjectiveTimebox.ETimebox TimeboxType => TimeboxInfo.egg switch
    {
        ItemInfo.ItemID.silverEgg => ObjectiveTimebox.ETimebox.Silver,
        ItemInfo.ItemID.goldEgg => ObjectiveTimebox.ETimebox.Gold,
        ItemInfo.ItemID.MagicalEgg => ObjectiveTimebox.ETimebox.Magical,
        ItemInfo.ItemID.SuperMagicalEgg => ObjectiveTimebox.ETimebox.SuperMagical,
        _ => ObjectiveTimebox.ETimebox.Any,
    };
}

/// <summary>Pets came home from a hunt with what they have found.</summary>
public readonly record struct MissionTreasureHuntMessage(TreasureHuntV2Difficulty Difficulty) : IMissionMessage;

/// <summary>The player has drawn on the Thread of Fate.</summary>
public readonly record struct MissionThreadOfFateMessage(GachaInThreadOfFateRarity GachaType, int OpenAmount) : IMissionMessage;

/// <summary>A ship has a new level or a new star, or has just come.</summary>
public readonly record struct MissionVazarudaMessage(ObjectiveVazaruda.EVazarudaUpgradeType UpgradeType, MountDetail MountDetail) : IMissionMessage;

public readonly record struct MissionWatchAdsMessage(int WatchCount) : IMissionMessage;
