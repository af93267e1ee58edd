using static Halvane.Game.Battle.ICharacterController.Element;
using static Halvane.Game.IMountInfo.MountType;
using static Halvane.Game.IPetInfo.PetType;

namespace Halvane.Tests.Data;

/// <summary>A new player in a game of three ships, three pets and three chapters, whose numbers no table changes.</summary>
public sealed class SmallGame : IDisposable
{
    public readonly HeadlessHost Host = new(seed: 1);

    public readonly DOListShip Ships = new()
    {
        listShip =
        [
            Ship(Pellit_00, wood, order: 2), Ship(Pellit_01, fire, order: 1), Ship(Pellit_02, water, order: 3),
        ],
    };

    public readonly DOListPet Pets = new() { listPetData = [Pet(Pet_00, 1), Pet(Pet_01, 3), Pet(Pet_02, 3)] };

    public readonly MapStoryModeInfo Story = new()
    {
        listStageInfo =
        [
            Chapter(0, chests: [2, 4, 40]), Chapter(10), Chapter(20),
        ],
        listExtraMapInfo = [new() { stageIndex = 0, subMapIndex = 3 }, new() { stageIndex = 0, subMapIndex = 1 }],
        trialMapInfo = new() { stageIndex = 1, subMapIndex = 2 },
    };

    public SmallGame()
    {
        Host.DeviceClock.Turn(DateTimeOffset.Parse("2024-03-11 12:00Z"));
        Rules.Put("ships", Ships);
        Rules.Put("ship-levels", new DOShipDataConfig { expNeedToUpLevel = [0, 100, 200], goldNeedToUpLevel = [0, 50, 100] });
        Rules.Put("pets", Pets);
        Rules.Put("story", Story);
        Rules.Put("vip", new VipInfo
        {
            levels = [new(), new() { vipPoint = 100 }, new() { vipPoint = 300, inventoryLimitBonus = 5, increaseShipAndDroneDmg = 20, hatchEggSlotBonus = 1 }],
        });
        DataManager.ResetToDefault();
        Host.RunUntil(() => DataManager.CanHandleData);
    }

    public static GameInformation Rules => GameInformation.instance;

    public static DataManager Player => DataManager.Instance;

    public void Dispose()
    {
        // A save may be under way, and its folder is about to go.
        DataManager.SaveAtOnce();
        Host.Dispose();
    }

    public static IMountInfo Ship(IMountInfo.MountType type, ICharacterController.Element element, int order, int skills = 2, int stars = 1) => new()
    {
        mountType = type, element = element, OrderInList = order, canEnable = true, Rarity = MountGradeRarity.R, basicLevelEvolution = stars,
        GunInfo = new() { basicDamage = 100 },
        ActiveSkillInfo = new() { skillsInfo = [new() { Info = new() { myType = IActiveSkillInfo.Type.WindSlashs, levelMax = 5 } }] },
        PassiveSkillInfo = new()
        {
            SkillsInfo = [.. Enumerable.Range(1, skills).Select(stars => new StackPassiveSkillInfo
            {
                LevelEvolutionCanBeUnlocked = stars, Info = new() { myType = (IPassiveSkillInfo.Type)stars, levelMax = 5 },
            })],
        },
    };

    public static IPetInfo Pet(IPetInfo.PetType type, int stars) => new() { petType = type, rarityValue = stars, mainStat = new() { basicDamage = 100 } };

    static StageMapStoryModeInfo Chapter(int stars, params int[] chests) => new()
    {
        starNeedUnlockStage = stars,
        listMapInfo = [new(), new(), new(), new(), new()],
        ListRewardChest = [.. chests.Select(chest => new RewardUnlockInfo(chest, []))],
    };
}
