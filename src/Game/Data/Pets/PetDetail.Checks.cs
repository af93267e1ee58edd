using Halvane.Game.Battle;
using static Halvane.Game.IPetInfo.PetType;

namespace Halvane.Game;

// What it takes to make it stronger: always other pets, and gold. The checks change nothing.
public sealed partial class PetDetail
{
    const int ExpOfOneStar = 1000, ExpForOneGold = 10;

    static PetData Pets => DataManager.Instance.petData;

    static int Gold => DataManager.Instance.playerData.gold;

    /// <summary>Whether it is there to be eaten, and can't fly.</summary>
    public bool IsFood => petType is PetFoodExp or PetFoodSkill;

    /// <summary>Whether the player would miss it: it is rare, or he has raised it.</summary>
    public bool IsDear => !IsFood && (myInfo.Rarity > IPetInfo.PetGradeRarity.R || levelEvolution > myInfo.rarityValue || level >= PetData.NextLvToEvolve(1));

    /// <summary>Whether it flies with the ship.</summary>
    public bool IsEquipped => id == Pets.petOnLeftId || id == Pets.petOnRightId;

    /// <summary>Whether it is out on a treasure hunt. Nobody may eat it, sell it or take it along meanwhile.</summary>
    public bool IsAway => id != "" && DataManager.Instance.TreasureHuntV2Data.ParticipatedDronesList.Any(hunter => hunter.ID == id);

    public static string AwayText => Texts.Get("UI/PetBusy", Texts.Get("UI/TreasureHunt"));

    /// <summary>The level at which its stars end.</summary>
    public int levelCap => PetData.IsMaxLevelEvolution(levelEvolution) ? PetData.levelMax : PetData.NextLvToEvolve(levelEvolution);

    public int goldNeedToEvolve => PetData.GoldNeedToEvolve(levelEvolution);

    public int GetSalePrice() => GameInformation.instance.salePriceInfo.pets is { } prices && levelEvolution >= 1 && levelEvolution <= prices.Count ? prices[levelEvolution - 1] : salePriceDefault;

    /// <summary>Whether it can have another star, and there are enough pets of its stars.</summary>
    public bool CanEvolve() =>
        isSummoned && !IsFood && PetData.CanEvolve(levelEvolution, level)
        && Pets.listPetDetail.Count(pet => pet.levelEvolution == levelEvolution && pet != this) >= PetData.PetsSacrificeNeedToEvolve(levelEvolution);

    /// <summary>Whether it could have another star or level now, without harm to anybody who flies, hunts or is kept.</summary>
    public bool CanGrow()
    {
        var spare = Pets.listPetDetail.Where(pet => pet != this && pet is { isLocked: false, IsEquipped: false, IsAway: false });
        if (PetData.CanEvolve(levelEvolution, level))
            return CheckEvolve([.. spare.Where(pet => !pet.IsFood && pet.levelEvolution == levelEvolution).Take(PetData.PetsSacrificeNeedToEvolve(levelEvolution))]).IsSuccessful;
        // Whom one feeds to it beside the food that is there for that is the player's own thought.
        var food = spare.Where(static pet => pet.petType == PetFoodExp).ToArray();
        return Enumerable.Range(1, food.Length).Select(count => CheckLeveling(food[..count])).TakeWhile(static meal => meal.IsSuccessful).Any(meal => meal.newLevel > level);
    }

    /// <summary>What it would learn from others.</summary>
    public static int CalculateExpLeveling(IReadOnlyCollection<PetDetail> sacrifices)
    {
        var all = sacrifices.Sum(static pet => PetData.TotalExpEarned(pet.level, pet.exp) is var earned && pet.petType == PetFoodExp ? earned : (ExpOfOneStar << pet.levelEvolution) + earned / 2);
        return all + (int)(BonusEventData.Now(BonusEventData.Meals) * all / 100);
    }

    public LevelingPetResult CheckLeveling(IReadOnlyCollection<PetDetail> sacrifices)
    {
        if (sacrifices.Count == 0) return Refused(LevelingPetResult.Status.NotEnoughPetSacrifice);
        if (PetData.CanEvolve(levelEvolution, level) || PetData.IsMaxLevel(level)) return Refused(LevelingPetResult.Status.CanEvolve);
        if (sacrifices.Any(static pet => pet.isLocked)) return Refused(LevelingPetResult.Status.PetSacrificeIsBeingLocked);
        if (sacrifices.Any(static pet => pet.IsEquipped || pet.IsAway)) return Refused(LevelingPetResult.Status.PetSacrificeIsBeingEquipped);

        var total = CalculateExpLeveling(sacrifices);
        var (reached, price) = (new PetDetail { level = level, levelEvolution = levelEvolution, exp = exp }, total / ExpForOneGold);
        reached.Learn(total);
        return new(Gold < price ? LevelingPetResult.Status.NotEnoughGold : LevelingPetResult.Status.Successful, reached.level, reached.exp, price);

        LevelingPetResult Refused(LevelingPetResult.Status why) => new(why, level, exp, 0);
    }

    public EvolvePetResult CheckEvolve(IReadOnlyCollection<PetDetail> sacrifices)
    {
        var isLast = PetData.IsMaxLevelEvolution(levelEvolution);
        var next = new PetDetail { levelEvolution = isLast ? levelEvolution : levelEvolution + 1 };
        var status =
            isLast || !PetData.CanEvolve(levelEvolution, level) ? EvolvePetResult.Status.CanNotEvolve
            : sacrifices.Count != PetData.PetsSacrificeNeedToEvolve(levelEvolution) ? EvolvePetResult.Status.NotEnoughPetSacrifice
            : sacrifices.Any(static pet => pet.isLocked) ? EvolvePetResult.Status.PetSacrificeIsBeingLocked
            : sacrifices.Any(static pet => pet.IsEquipped || pet.IsAway) ? EvolvePetResult.Status.PetSacrificeIsBeingEquipped
            : sacrifices.Any(pet => pet.levelEvolution != levelEvolution) ? EvolvePetResult.Status.PetSacrificeIsNotEqualLevelEvolution
            : Gold < goldNeedToEvolve ? EvolvePetResult.Status.NotEnoughGold
            : EvolvePetResult.Status.Successful;
        return new(status, level, next.levelEvolution, next.levelCap, goldNeedToEvolve, []);
    }

    public UpgradePassiveSkillPetResult CheckUpgradePassiveSkill(PassiveSkillDetail? skill, IReadOnlyCollection<PetDetail> sacrifices)
    {
        if (passiveSkills.Count == 0) return new(UpgradePassiveSkillPetResult.Status.PassiveSkillIsNull, -1, -1);
        if (skill is null || !passiveSkills.Contains(skill)) return new(UpgradePassiveSkillPetResult.Status.IndexSkillIsWrong, -1, -1);
        if (!skill.unLocked) return new(UpgradePassiveSkillPetResult.Status.IndexSkillIsNotUnlocked, -1, -1);
        if (skill.IsMaxLevel) return new(UpgradePassiveSkillPetResult.Status.IndexSkillIsMax, skill.ValidatedLevel, -1);

        var price = PassiveSkillView.GetGoldAmountToUpgradePet(skill);
        var status =
            sacrifices.Count != 1 ? UpgradePassiveSkillPetResult.Status.NotEnoughPetSacrifice
            : sacrifices.Any(static pet => pet.isLocked) ? UpgradePassiveSkillPetResult.Status.PetSacrificeIsBeingLocked
            : sacrifices.Any(static pet => pet.IsEquipped || pet.IsAway) ? UpgradePassiveSkillPetResult.Status.PetSacrificeIsBeingEquipped
            : sacrifices.Any(pet => pet.petType != PetFoodSkill && pet.petType != petType) ? UpgradePassiveSkillPetResult.Status.PetSacrificeIsNotSameType
            : Gold < price ? UpgradePassiveSkillPetResult.Status.NotEnoughGold
            : UpgradePassiveSkillPetResult.Status.Successful;
        return new(status, skill.ValidatedLevel + 1, price);
    }
}
