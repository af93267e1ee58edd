using static Halvane.Game.Battle.EItemCategory;

namespace Halvane.Tools;

/// <summary>What the power-up boxes of Winged Chests offer.</summary>
static class PowerUps
{
    public static readonly DODroprateItemGun Boxes = new()
    {
        ItemContainer = "Items/Box",
        ListItemByCategory =
        [
            new() { Category = Upgrade, Items = [new("Items/MainGun", 80), new("Items/PetGunLeft", 10), new("Items/PetGunRight", 10)] },
            // Hearts only help where life burns down, and no chest comes there.
            new() { Category = Utility, Items = [new("Items/Shield", 15), new("Items/Magnet", 10)] },
            new() { Category = PowerUp, Items = [new("Items/SuperShot", 10), new("Items/SpecialSkill", 10)] },
        ],
    };
}
