using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Tools;

/// <summary>The story's map: its hundred stages as the menus show them, and the chests for their stars.</summary>
sealed class StoryTables : ITables
{
    /// <summary>The second chest of a chapter holds a pet, each time of another element.</summary>
    static readonly ItemInfo.ItemID[] Eggs = [petEggFire, petEggWater, petEggWood];

    /// <summary>Where somebody says something at first sight, and is silent before the battle.</summary>
    static readonly string[] FirstLooks = ["03-2", "07-2"];

    public IEnumerable<Table> Make()
    {
        yield return new("story", new MapStoryModeInfo
        {
            listStageInfo = [.. from stage in StoryStage.All group stage by stage.Chapter into chapter select Chapter(chapter.Key, chapter)],
            listExtraMapInfo = [.. StoryStage.Rescues.Select(Rescue)],
            dialogueFirstTimeFailed = "Story/Menu/FirstFall",
        });
    }

    static StageMapStoryModeInfo Chapter(int chapter, IEnumerable<StoryStage> stages) => new()
    {
        starNeedUnlockStage = Balance.ChapterStars[chapter - 1],
        listMapInfo = [.. stages.Select(Map)],
        ListRewardChest = [.. from chest in Enumerable.Range(0, 3) select Chest(chapter, chest)],
    };

    static MapInfo Map(StoryStage stage) => new()
    {
        mapDetail = $"maps/{stage.Name}",
        dialogueFirstTimePlayGeme = Array.IndexOf(FirstLooks, stage.Name) < 0 ? null : $"Story/{stage.Name}/First",
        styleMap = stage.Style,
        startingRemainTime = Balance.StartingRemainTime(stage.Place),
        RecommendLevel = Balance.ShipLevel(stage.Place),
        ShipTrialType = stage.BorrowedShip,
        setFixedMountInfo = stage.BorrowedShip != IMountInfo.MountType.None,
        fixedTrialMountInfo = stage.BorrowedShip == IMountInfo.MountType.None ? null : BorrowedLevels(Balance.ShipLevel(stage.Place)),
        listEnemyInfo = [.. Enemies(stage).Select(enemy => new MapInfo.EnemyInfo { monsterType = enemy })],
        IsBossMap = stage.Rank == 1,
        IsBigBossMap = stage.Rank == 2,
        firstRewards =
        [
            Item(gold, Balance.FirstWinGold * Balance.Gold(stage.Place)),
            Item(diamond, Balance.FirstWinDiamonds[stage.Rank], isBonus: stage.Rank == 2),
            Item(GenericShipPart, Balance.FirstWinSoulStones(stage.Chapter, stage.Rank)),
            Item(exp, Balance.FirstWinExperience(stage.Place)),
        ],
        ListObjectives = Stars.Of(stage),
        ListHostageTypes = stage.Style == MapInfo.StyleMap.RescueHostage ? CagedPets(stage) : [],
        boostElemental = stage is { IsEvening: true, Number: 2 },
        increaseResistanceCold = stage is { IsEvening: true, Number: 3 },
        increasePoisonResistance = stage is { IsEvening: true, Number: 4 },
    };

    static TrialStageMountInfo BorrowedLevels(int level) => new() { FixedLevel = level, FixedLevelEvolution = Math.Max(Balance.ShipStars(level), Balance.BorrowedShipStars) };

    /// <summary>Six portraits fit, and the last listed stands first: who ends the stage, then who is new or, in the evening, at home there.</summary>
    static IEnumerable<IEnemyController.TypeEnemy> Enemies(StoryStage stage) =>
    [
        .. (stage.IsEvening ? stage.ChaptersOwn : stage.Company).TakeLast(5).Select(monster => monster.Type),
        .. from guard in new[] { stage.Guest, stage.Finale } where guard is not null select stage.IsEvening ? guard.HardType : guard.Type,
    ];

    /// <summary>The chests of a chapter ask for stars that it holds itself, if none was missed before. Those of the first call a second ship.</summary>
    static RewardUnlockInfo Chest(int chapter, int chest)
    {
        return new(Balance.StarsOfChapter * (chapter - 1) + Balance.ChestStars[chest],
        [
            Item(diamond, Balance.ChestDiamonds[chest]),
            Item(GenericShipPart, Balance.ChestSoulStones(chapter, chest)),
            .. chest switch { 1 => [Item(Eggs[chapter % Eggs.Length], 1)], 2 => [Gear(chapter)], _ => Array.Empty<SerializableRewardData>() },
            .. chapter == 1 ? [Item(SoulStone_Pellit_01, 10)] : Array.Empty<SerializableRewardData>(),
        ]);
    }

    /// <summary>A weapon, clothes or jewellery in turn.</summary>
    static SerializableRewardData Gear(int chapter) => new()
    {
        EquipmentId = (chapter % 3) switch { 1 => Equipment_Weapon_00, 2 => Equipment_Clothes_00, _ => Equipment_Jewelry_00 } + chapter / 3,
        EquipmentRarity = Rarity.Magical, EquipmentCount = 1,
    };

    /// <summary>A side stage in which caged pets wait. Its rewards come once for each star.</summary>
    static ExtraMapStoryModeInfo Rescue(StoryStage beside) => new()
    {
        stageIndex = beside.Chapter - 1,
        subMapIndex = beside.Number - 1,
        mapInfoData = new()
        {
            mapDetail = MapTables.RescueBeside(beside),
            styleMap = MapInfo.StyleMap.RescueHostage,
            RecommendLevel = Balance.ShipLevel(beside.Place),
            listEnemyInfo = [.. Enemies(beside).Select(enemy => new MapInfo.EnemyInfo { monsterType = enemy })],
            ListHostageTypes = CagedPets(beside),
            ListObjectives = Stars.OfRescue,
            objectiveRewards = [.. Enumerable.Range(1, 3).Select(star => new SerializableRewardDataList { RewardData = [PetFood(star)] })],
        },
        metaDataInfo = new() { IsRescueHostageMap = true, ExtraNodePosXRatio = 1 },
    };

    /// <summary>Three pets of the first two grades, others in every chapter.</summary>
    static List<IPetInfo.PetType> CagedPets(StoryStage stage) => [.. Enumerable.Range(0, 3).Select(cage => IPetInfo.PetType.Pet_00 + (stage.Place * 3 + cage * 7) % 45)];

    static SerializableRewardData Item(ItemInfo.ItemID item, int quantity, bool isBonus = false) => new() { ItemId = item, ItemQuantity = quantity, HaveBonusLabel = isBonus };

    static SerializableRewardData PetFood(int count) => new() { PetType = IPetInfo.PetType.PetFoodExp, PetEvolution = 1, PetCount = count };
}
