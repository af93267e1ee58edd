/*
 * Turns the ship roster and the formulas of Balance into three tables: the ships themselves, what
 * their levels cost, and what shards they need. Make sends each roster entry through InfoOf, which
 * gathers gun, skills, bonuses, costumes and ways to unlock from the small helpers below it. The
 * ship of the prologue is built apart and put at the end. Nothing here keeps changing state, so
 * balance is altered in ShipRoster, CostumeRoster or Balance.
 */
namespace Halvane.Tools;

/// <summary>The ships, and what their growth costs.</summary>
sealed class ShipTables : ITables
{
    public IEnumerable<Table> Make()
    {
        // The place in the roster becomes OrderInList, counted from 1, so a ship inserted in the
        // middle moves all that follow. Dream gets no place.
        yield return new("ships", new DOListShip { listShip = [.. ShipRoster.Ships.Select((ship, place) => InfoOf(ship, place + 1)), Dream] });

        // One entry for each level from 0 to one below the highest, since the highest has nothing
        // further to pay for.
        var costs = Enumerable.Range(0, Balance.HighestShipLevel).Select(Balance.ShipLevelCost).ToList();
        // Experience and gold share the same costs: a level asks as much of one as of the other.
        yield return new("ship-levels", new DOShipDataConfig { expNeedToUpLevel = costs, goldNeedToUpLevel = costs });

        // The shards for levels have one entry more than the costs above, because here the highest
        // level is counted too.
        yield return new("ship-shards", new EvolveUpgradeCostData
        {
            upgradeShardCost = [.. Enumerable.Range(0, Balance.HighestShipLevel + 1).Select(Balance.ShardsOfLevel)],
            evolveShardCost = [.. Balance.ShardsOfStar],
        });
    }

    /// <summary>
    /// Only the template follows the form; the sprite stays that of the ship. Pellit_04 with "-web"
    /// gives Ships/Pellit_04-web, but still ships/Pellit_04.
    /// </summary>
    static MountModelInfo LookOf(IMountInfo.MountType ship, string form = "") => new() { template = $"Ships/{ship}{form}", Sprite = $"ships/{ship}" };

    /// <summary>
    /// Comes with level and stars already fixed, and is kept out of the gacha pool, the selection
    /// and the evolve packs. It leaves canEnable, passives, team bonuses and unlock data unset,
    /// unlike the ships from InfoOf.
    /// </summary>
    static IMountInfo Dream { get; } = new()
    {
        mountType = ShipRoster.Dream.Type,
        Rarity = ShipRoster.Dream.Grade,
        element = ShipRoster.Dream.Element,
        basicLevel = 150,
        basicLevelEvolution = 7,
        isExcludeFromGachaPool = true,
        isExcludeFromSelectable = true,
        isExcludeFromEvolvePack = true,
        Portrait = $"portraits/{ShipRoster.Dream.Type}",
        Pilot = $"people/{ShipRoster.Dream.Pilot}",
        models = [LookOf(ShipRoster.Dream.Type)],
        GunInfo = GunOf(ShipRoster.Dream),
        ActiveSkillInfo = SpecialOf(ShipRoster.Dream.Special),
    };

    /// <summary>
    /// Passives are paired by position with Balance.StarsOfPassives, so their order in the roster
    /// decides when each opens, and Zip silently drops those beyond the shorter list. The team
    /// bonuses differ between ships only in their type; targets, stars and percents come from
    /// Balance. A fused ship is left out of the gacha pool but stays selectable, while one that is
    /// apart is left out of both. Without any looks the default skin is None.
    /// </summary>
    static IMountInfo InfoOf(Ship ship, int place) => new()
    {
        mountType = ship.Type,
        Rarity = ship.Grade,
        element = ship.Element,
        canEnable = true,
        OrderInList = place,
        basicLevelEvolution = Balance.StarsOf(ship.Grade),
        isExcludeFromGachaPool = ship.IsApart || ship.IsFused,
        isExcludeFromSelectable = ship.IsApart,
        canFused = ship.IsFused,
        Portrait = $"portraits/{ship.Type}",
        Pilot = $"people/{ship.Pilot}",
        ShardIcon = $"icons/items/SoulStone#{ItemInfo.ItemIdFromMountType(ship.Type)}",
        GachaBoxIcon = $"ships/{ship.Type}",
        models = [.. ship.Forms.Select(form => LookOf(ship.Type, form))],
        GunInfo = GunOf(ship),
        ActiveSkillInfo = SpecialOf(ship.Special),
        DungeonActiveSkillInfo = SpecialOf(FarewellOf(ship)),
        PassiveSkillInfo = new()
        {
            SkillsInfo = [.. ship.Passives.Zip(Balance.StarsOfPassives, (skill, stars) => new StackPassiveSkillInfo
            {
                LevelEvolutionCanBeUnlocked = stars,
                Info = new() { myType = skill, levelMax = Balance.HighestSkillLevel },
            })],
        },
        BonusEffectInfo = new()
        {
            EffectsInfo = [.. Balance.TeamBonuses.Select(bonus => new StackBonusEffectInfo
            {
                LevelEvolutionCanBeUnlocked = bonus.Stars,
                Info = new() { myType = ship.Bonus, myTarget = bonus.Target, StatValue = bonus.Percent },
            })],
        },
        Skins = [.. LooksOf(ship)],
        DefaultSkinId = LooksOf(ship).FirstOrDefault()?.SkinId ?? EMountRadevavoDkinId.None,
        IAPUnlockData = StoreOf(ship),
        VipUnlockData = ship.Vip,
        StageUnlockData = ship.Stage,
        AdsUnlockData = ship.Ads,
        EventUnlockData = ship.IsOnThread ? new() { IsEnabled = true, BoundEvent = IEventData.Type.MetaEvent_ThreadOfFate } : new(),
    };

    /// <summary>Whoever has flown a ship that the story lends may buy it on the spot; else it is called like the others.</summary>
    static MountIAPUnlockData StoreOf(Ship ship) => ship.Store.HasValidIapProductId || !StoryStage.All.Any(stage => stage.BorrowedShip == ship.Type) ? ship.Store : new()
    {
        ProductId = $"{Constant.packageId}.ship{ship.Type.ToString()[^2..]}.{Balance.StarsOf(ship.Grade)}star",
        DefaultProductPrice = ship.Grade switch { MountGradeRarity.R => 4.99f, MountGradeRarity.SR => 7.99f, MountGradeRarity.SSR => 9.99f, _ => 14.99f },
    };

    /// <summary>
    /// Ships differ in damage only, by grade and Might; speed and critical chance are common to
    /// all. The product is rounded to a whole number: were the grade's damage 50, a Might of 1.3
    /// would give 65.
    /// </summary>
    static GunInfo GunOf(Ship ship) => new()
    {
        element = ship.Element,
        AtkSpeed = Balance.VolleysPerSecond,
        criticalChance = Balance.CriticalChance,
        basicDamage = MathF.Round(Balance.GunDamageOf(ship.Grade) * ship.Might),
    };

    /// <summary>With what a ship clears the sky at the end of a Dungeon: its own skill, if that needs no mana.</summary>
    static IActiveSkillInfo.Type FarewellOf(Ship ship) => ship.Special < IActiveSkillInfo.Type.BaseSpecialSkill ? ship.Special : ship.Element switch
    {
        ICharacterController.Element.fire => IActiveSkillInfo.Type.BlazingClaw,
        ICharacterController.Element.water => IActiveSkillInfo.Type.FrostBlast,
        _ => IActiveSkillInfo.Type.WindSlashs,
    };

    /// <summary>
    /// A list of one skill, open from the first star. It serves both the special of a ship and its
    /// farewell in the Dungeon.
    /// </summary>
    static ActiveSkillData SpecialOf(IActiveSkillInfo.Type skill) => new()
    {
        skillsInfo = [new() { levelEvolutionCanBeUnlocked = 1, Info = new() { myType = skill, levelMax = Balance.HighestSkillLevel } }],
    };

    /// <summary>Everyday clothes first, then the costumes whose names end in the ship's number.</summary>
    static IEnumerable<MountRadevavoDkinInfo> LooksOf(Ship ship)
    {
        var name = $"{ship.Type}";
        // The prefix with its underscore matters: PellitLegendary_06 also ends in 06 and could
        // otherwise take the clothes of Pellit_06. Ships that fail either test get no looks at
        // all.
        if (!Enum.TryParse<EMountRadevavoDkinId>($"RadevavoDkinDefault_{name[^2..]}", out var everyday) || !name.StartsWith("Pellit_")) yield break;
        // Must come before the costumes, because InfoOf takes the first look as the default skin.
        yield return new() { SkinId = everyday, Pilot = $"people/{ship.Pilot}" };
        foreach (var costume in CostumeRoster.Costumes)
        {
            var (skin, look, tier, bonus, percent) = costume;
            // Three characters, so that the underscore is compared too: for Pellit_04 a skin must
            // end in "_04", and one ending in "104" does not match.
            if (!skin.ToString().EndsWith(name[^3..])) continue;
            // A costume that dresses only the pilot leaves Ship empty; pilot and portrait are
            // always taken from its look.
            yield return new()
            {
                SkinId = skin,
                SkinTier = tier,
                Pilot = $"people/{look}",
                Portrait = $"portraits/{look}",
                Ship = costume.DressesShip ? $"ships/{look}" : "",
                Stats = [new(bonus, new(percent, percent))],
            };
        }
    }
}
