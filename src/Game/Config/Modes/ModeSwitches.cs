namespace Halvane.Game;

/// <summary>What a battle mode allows and shows.</summary>
[Flags]
public enum ModeSwitches
{
    None = 0,
    Attack = 1 << 0,
    MagicChest = 1 << 1,
    Egg = 1 << 2,
    Partner = 1 << 3,
    Revive = 1 << 4,
    ConsumableItem = 1 << 5,
    MyPets = 1 << 6,
    ExpToPets = 1 << 7,
    EventSetting = 1 << 8,
    MissionStatistics = 1 << 9,
    PassOtherPlayer = 1 << 10,
    Score = 1 << 11,
    Wave = 1 << 12,
}
