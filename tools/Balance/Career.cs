using Halvane.Game.Debug;

namespace Halvane.Tools;

/// <summary>A flight on somebody's way through the story.</summary>
/// <param name="Stage">Counted from 1; 0 is the Dungeon.</param>
/// <param name="IsNew">Whether a win leads on, and not only to a star.</param>
/// <param name="Level">The ship's, when it flew out.</param>
/// <param name="Gold">What was left when all was spent.</param>
public sealed record Flight(int Day, int Stage, bool IsNew, bool IsWon, float Seconds, int Hearts, int Stars, int Level, int Gold, int Diamonds);

/// <summary>
/// An ordinary player's way through the story, an hour a day. He always flies the next stage, spends what he has earned on his ship
/// and his pets, and takes whatever costs neither money nor a video. Each flight is a start of the game with what the one before has left.
/// </summary>
public sealed class Career(int seed, Autopilot.Skill skill) : IDisposable
{
    const float SecondsADay = 3600, SecondsInMenus = 45, LongestBattle = 600;

    /// <summary>Until then nobody has heard of the daily gifts.</summary>
    const int StagesBeforeGifts = 10;

    readonly string folder = Directory.CreateTempSubdirectory("halvane-career-").FullName;
    DateTime now = new(2027, 1, 4, 18, 0, 0);
    int flights;
    bool isOver;

    static DataManager Player => DataManager.Instance;

    static StoryModeData Story => Player.storyModeData;

    static MountDetail Ship => Player.mountData.currentMountDetail;

    /// <summary>Until the story is won, or so many days are over.</summary>
    /// <param name="first">The stage at which he begins, with what one has by then.</param>
    public IEnumerable<Flight> Play(int days, int first, int last)
    {
        for (var day = 1; day <= days; day++)
        {
            for (var played = 0f; played < SecondsADay;)
            {
                if (Fly(day, first, last) is not { } flight) break;
                played += flight.Seconds + SecondsInMenus;
                now = now.AddSeconds(flight.Seconds + SecondsInMenus);
                yield return flight;
            }
            if (isOver) yield break;
            now = now.Date.AddDays(1).AddHours(18);
        }
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <returns>Nothing if there is nowhere to fly, or the wings are used up.</returns>
    Flight? Fly(int day, int first, int last)
    {
        using var host = new HeadlessHost(seed * 1000 + flights);
        host.World.Lasting<DataFolder>().Root = folder;
        host.DeviceClock.Turn(new(now, default));
        if (flights++ == 0 && first > 1) Begin(host, first);
        else host.Finish(DataManager.TaskInit());
        Player.didShowRescueHostageTutorial = true;
        Prepare();
        if (isOver = Story.currentMap >= last) return null;

        var (mode, stage) = Choose();
        mode.Choose();
        if (Player.playerData.staminaInfo.stamina < mode.Price)
        {
            host.World.Quit();
            return null;
        }
        var (isNew, level, gold, diamonds) = (stage == Story.currentMap + 1, Ship.level, Player.playerData.gold, Player.playerData.diamond);
        QuickBattle.Begin(mode);
        if (!host.RunUntil(static () => GamePlayManager.Instance is { IsStarted: true }, atMost: 1000)) throw new TimeoutException($"Stage {stage} does not begin.");
        var battle = GamePlayManager.Instance;
        Autopilot.Begin(skill);
        var hearts = 0;
        host.RunUntil(() =>
        {
            if (battle.playerManager.mountController is { } ship) hearts = (int)ship.hp;
            if (battle.hud?.btnSkill is { IsActive: true, myButton.interactable: true } button && battle.enemyContainer.listEnemies.Count(static enemy => enemy.IsActive && enemy.IsOnScreen()) > 0) button.myButton.Tapped!();
            return battle.IsEnding;
        }, LongestBattle);
        if (!battle.IsEnding) battle.SetUpEndGame(hadWon: false);
        host.RunUntil(static () => Player.HasBattleResult);
        host.World.Quit();
        return new(day, stage, isNew, battle.isWin, battle.collectionInfo.TimeClearBattleInSeconds, hearts, battle.isWin ? battle.collectionInfo.Stars?.TotalStar ?? 0 : 0, level, gold, diamonds);
    }

    /// <summary>Whoever doesn't begin at the beginning has what one has by then.</summary>
    static void Begin(HeadlessHost host, int first)
    {
        var isThere = false;
        QuickStart.Advance(first - 1, () => isThere = true);
        host.RunUntil(() => isThere, atMost: 1000);
    }

    /// <summary>What he does in the menu.</summary>
    static void Prepare()
    {
        Player.playerData.reCaculateStamina();
        if (MainMenuScreenController.levelUpRewards is { } presents)
        {
            MainMenuScreenController.levelUpRewards = null;
            if (Player.playerData.staminaInfo.stamina < Player.playerData.maxStamina) Player.playerData.ResetStaminaInfo();
            Rewards.Give(presents.Select(static present => new WSRewardData(present)), "a new level");
        }
        if (Story.CanUnlockStage()) Story.UnlockStage();
        Story.CheckForRewardChestCanUnlock();
        UIChapterRewardUnlock.ClaimRewardsLogic();
        foreach (var trophy in Player.achievementData.All.Where(static one => one.IsClaimable).ToArray()) trophy.Claim();
        if (Story.currentMap >= StagesBeforeGifts)
            foreach (var (_, take) in DailyGifts.All) take();
        OpenEggs();
        Raise(Ship);
        GatherPets();
    }

    /// <summary>Levels and stars come first, then skills, as long as the next star stays within reach.</summary>
    static void Raise(MountDetail ship)
    {
        if (LacksShards(ship) && Story.currentMap >= StagesBeforeGifts) BuyShards(ship);
        while (ship.IsMaxLevel ? ship.Evolve().status == EvolveMountResult.Status.Successful : ship.Feed(ship.ExpLimit).status == FeedMountResult.Status.Successful) { }
        while (ship.FindBetterGear() is { } gear) ship.EquipEquipment(gear);
        foreach (var skill in ship.passiveSkills)
            while (Player.playerData.gold > 2 * ship.GoldNeedToEvolve && ship.UpgradePassiveSkill(skill).status == UpgradeSkillMountResult.Status.Successful) { }
    }

    static bool LacksShards(MountDetail ship) => ship.IsMaxLevel ? !ship.IsMaxLevelEvolution && !ship.HasEnoughShardToEvolve : !ship.HasEnoughShardToUpgrade;

    /// <summary>Today's goods, and another round in the Dungeon, if he keeps as much as they cost.</summary>
    static void BuyShards(MountDetail ship)
    {
        var (purse, shard) = (Player.playerData, DataHelper.ConvertToShardElementItem(ship.element));
        foreach (var slot in DailyShopManager.Data.ItemSlots)
            if (slot.ValidItemData is { IsSoldOut: false, Price: { currency: PriceInfo.Currency.gold } price } goods && goods.Data.ItemID == shard && purse.gold >= 2 * price.price)
                DailyShopManager.DealFor(goods, goods.Data.ToWSRewardData()!).Make();
        if (!GameInformation.instance.HasUnlockedShipDungeon) return;
        var dungeon = ShipDungeonV2Storage.Instance;
        dungeon.ValidateData();
        foreach (var (isOver, more) in new[] { (dungeon.Data.GetRemainingLimit(ship) == 0, dungeon.Data.RefillLimit(ship.mountType)), (dungeon.Data.TodayAttempt == 0, dungeon.Data.RefillAttempts()) })
            if (isOver && purse.diamond >= 2 * more.Price.price) more.Make();
    }

    static void OpenEggs()
    {
        var nest = Player.inventoryData.eggStoreData;
        nest.ReCalculateHatchTime();
        foreach (var egg in nest.slots.Where(static egg => egg.status == EggStatus.Hatched)) nest.Open(egg).Make();
        if (nest.slots.Find(static egg => egg.status == EggStatus.NewEgg) is { } next) nest.Hatch(next);
    }

    /// <summary>The two best fly along. The others help them to their next star.</summary>
    static void GatherPets()
    {
        var pets = Player.petData;
        // The story brings the first one in a lesson.
        if (Story.currentMap >= 2 && pets.listPetDetail.Count == 0) pets.AddNewPet(IPetInfo.PetType.Pet_14, 1, needLogEvent: false);
        PetDetail[] best = [.. pets.listPetDetail.Where(static pet => pet is { IsFood: false, IsAway: false }).OrderByDescending(static pet => pet.levelEvolution).ThenByDescending(static pet => pet.level).DistinctBy(static pet => pet.petType).Take(2)];
        (pets.currentPetOnLeftDetail, pets.currentPetOnRightDetail) = (best.ElementAtOrDefault(0), best.ElementAtOrDefault(1));
        foreach (var pet in best)
            if (pet.CanGrow())
                pet.Evolve([.. pets.listPetDetail.Where(other => other is { IsFood: false, isLocked: false, IsEquipped: false, IsAway: false } && other.levelEvolution == pet.levelEvolution).Take(PetData.PetsSacrificeNeedToEvolve(pet.levelEvolution))]);
    }

    /// <summary>The Dungeon where the ship lacks shards, an old stage where the next chapter lacks stars.</summary>
    static (ICustomGameplayMode Mode, int Stage) Choose()
    {
        if (LacksShards(Ship) && GameInformation.instance.HasUnlockedShipDungeon && ShipDungeonV2Storage.Instance is var dungeon)
        {
            dungeon.ValidateData();
            if (dungeon.Data.TodayAttempt > 0 && dungeon.Data.GetRemainingLimit(Ship) > 0)
            {
                var highest = Enumerable.Range(0, DungeonTables.Stages).Last(stage => stage == 0 || stage <= dungeon.Data.DungeonOf(Ship.mountType)._currentClearedStageIndex && Balance.ShipLevel(DungeonTables.Place(stage)) <= Ship.level);
                return (QuickBattle.StageOfDungeon(highest + 1), 0);
            }
        }
        var map = Story.StarsMissing > 0 && Story.EasiestStar(Ship.level) is { } star ? star.Map : Story.currentMap;
        return (new StoryBattle { Map = map }, map + 1);
    }
}
