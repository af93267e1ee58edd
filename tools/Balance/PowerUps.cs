using static Halvane.Game.Battle.EItemCategory;
using static Halvane.Game.Battle.PowerUpController.ETypePowerUp;

namespace Halvane.Tools;

/// <summary>What the power-up boxes of Winged Chests offer.</summary>
static class PowerUps
{
    /// <summary>Weapons of other ships, of which each is a rare sight.</summary>
    static readonly string[] Borrowed = ["ThunderBall", "IceBall", "IcePierce", "HomingLeaf", "Thorn", "FlyingLeaf"];

    /// <summary>Guns beside the ship's own. A battle knows two of these kinds.</summary>
    static readonly (string Name, PowerUpController.ETypePowerUp Type)[] SideGuns =
    [
        ("Tesla", ItemSubGunTesla), ("Taser", ItemSubGunTaser), ("Nest", ItemSubGunCircleMinion), ("Kennel", ItemSubGunHomingShark), ("Hole", ItemSubGunMagnet), ("Hunters", ItemSubGunSplitHoming),
        ("Hoppers", ItemSubGunHomingIceBall), ("Mirror", ItemSubGunBlackMirror), ("Plumes", ItemSubGunOstrignite), ("Wyrms", ItemSubGunTwinWyrm), ("Seeds", ItemSubGunBouncing), ("Prism", ItemSubGunDefault),
    ];

    /// <summary>So many levels has each.</summary>
    const int SideGunLevels = 3;

    public static readonly DODroprateItemGun Boxes = new()
    {
        ItemContainer = "Items/Box",
        ListItemByCategory =
        [
            new() { Category = Upgrade, Items = [new("Items/MainGun", 80), new("Items/PetGunLeft", 10), new("Items/PetGunRight", 10), new("Items/TeamLevelUp", 12)] },
            // Hearts only help where life burns down, and no chest comes there.
            new() { Category = Utility, Items = [new("Items/Shield", 24), new("Items/Magnet", 7), new("Items/DoubleScore", 5), new("Items/SpinningOrb", 5), new("Items/Partner", 2)] },
            new() { Category = PowerUp, Items = [new("Items/SuperShot", 8), new("Items/SpecialSkill", 8), new("Items/DualGun", 5), .. SideGuns.Select(static gun => new ItemTypeDrop($"Items/{gun.Name}", 4)), .. Borrowed.Select(static weapon => new ItemTypeDrop($"Items/{weapon}", 0.5f))] },
        ],
        // More orbs would not find room around the ship, and a friend comes once.
        ListLimitAmountEachItem = [new(SpinningOrb, 4), new(Partner, 1), .. SideGuns.Select(static gun => new CapacityItemAmount(gun.Type, SideGunLevels))],
    };

    /// <summary>Who races the clock has no time to gather anything: there is more that fires.</summary>
    public static readonly List<ItemTypeDrop> AgainstTheClock =
    [
        new("Items/MainGun", 80), new("Items/PetGunLeft", 10), new("Items/PetGunRight", 10), new("Items/TeamLevelUp", 12), new("Items/Shield", 24), new("Items/SpinningOrb", 5),
        new("Items/SuperShot", 20), new("Items/SpecialSkill", 20), new("Items/DualGun", 15),
    ];
}
