/*
 * Raises a ship by one star at a time and works out beforehand what that brings. CheckEvolve tests
 * the ship's state, then shards, soul stones and gold, and changes nothing. Evolve pays only if
 * that was Successful, then applies the star, the level and the unlocks from the same result, and
 * saves last. Shard costs are looked up by the star to be reached, soul stones and gold by the
 * stars held.
 */
using Halvane.Game.Battle;
using static Halvane.Game.EvolveMountResult;

namespace Halvane.Game;

// Growing by stars, which raise the highest level and wake skills and bonus effects.
public sealed partial class MountDetail
{
    /// <summary>The element's shards that the next star takes.</summary>
    public WSRewardData GetCrystalEvolve() => new(DataHelper.ConvertToShardElementItem(element), Costs.GetEvolveeShardCost(LevelEvolution + 1));

    public bool HasEnoughShardToEvolve => HasShards(Costs.GetEvolveeShardCost(LevelEvolution + 1));

    /// <summary>What the next star still needs beside gold.</summary>
    public (int Shards, int SoulStones) MissingForStar =>
        (GetCrystalEvolve().item is { } shards ? Math.Max(0, shards.quantity - Player.GetStackableItemNum(shards.infoId)) : 0, Math.Max(0, NumSoulStoneNeedToEvolve - TotalEvolveMaterials));

    public List<PassiveSkillDetail> GetListPassiveSkillCanBeUnlocked(int evolution) => passiveSkills.FindAll(skill => !skill.unLocked && skill.levelCanBeUnlocked <= evolution);

    public List<BonusEffectDetail> GetListBonusEffectCanBeUnlocked(int evolution) => bonusEffects.FindAll(effect => !effect.unLocked && effect.levelCanBeUnlocked <= evolution);

    /// <summary>What the next star would bring, and what is missing for it.</summary>
    public EvolveMountResult CheckEvolve()
    {
        if (!hasSummoned) return new(Status.NotBeSummonedYet);
        if (IsHiddenByApeparSegments) return new(Status.HiddenMount);
        if (IsMaxLevelEvolution) return new(Status.MaxLevelEvolution, LevelEvolution, CurrentAtkPower, LevelMax);
        var next = LevelEvolution + 1;
        // Only the first shortage is reported, yet the preview of the next star is returned with
        // it.
        var status = !HasEnoughShardToEvolve ? Status.NotEnoughElementShard
            : TotalEvolveMaterials < NumSoulStoneNeedToEvolve ? Status.NotEnoughSoulStone
            : Player.gold < GoldNeedToEvolve ? Status.NotEnoughGold : Status.Successful;
        // LevelWith(next) is also what CatchUp uses after the star, so the attack shown is for the
        // level that the ship will then have.
        return new(status, next, MountData.GetAtkPowerOfMountAtLevel(this, LevelWith(next), next), MountData.MaxLevelOfEvolution(next),
            GetListPassiveSkillCanBeUnlocked(next), GetListBonusEffectCanBeUnlocked(next));
    }

    /// <summary>Gives it another star. Its own soul stones go first, then the parts that fit every ship.</summary>
    public EvolveMountResult Evolve()
    {
        var result = CheckEvolve();
        if (result.status != Status.Successful) return result;
        // Read before levelEvolution rises, since both costs depend on it.
        var (shards, stones) = (GetCrystalEvolve().item!, NumSoulStoneNeedToEvolve);
        DataHelper.UpdateBalance(Player, ItemInfo.ItemID.gold, -GoldNeedToEvolve);
        DataHelper.UpdateBalance(Player, shards.infoId, -shards.quantity);
        // With 40 own stones and 150 needed, those 40 and 110 generic parts go. CheckEvolve has
        // made sure that the two together suffice.
        var own = Math.Min(soulStone, stones);
        soulStone -= own;
        Player.genericShipPart -= stones - own;

        levelEvolution = result.newLevelEvolution;
        // Needs the new star, whose cap limits the level: with the best ship at 120, the fifth
        // star lifts a ship from 70 to min(108, 100) = 100.
        CatchUp();
        foreach (var skill in activeSkills) skill.Unlock(LevelEvolution);
        foreach (var skill in result.listPassiveSkillUnlocked!) skill.Unlock(LevelEvolution);
        foreach (var effect in result.listBonusEffectUnlocked!) effect.Unlock(LevelEvolution);
        // Equality holds only on the step from 4 to 5 stars, so later stars don't count again.
        if (LevelEvolution == MountData.AchivementPellit5StarsCompareValue) DataManager.Instance.achievementData.AddValueToAchievement(AchievementValueType.Pellit5Stars, 1);
        AchievementHandler.Instance.EarnAchievement(Constant.kAchievementFirstTimeEvolveRadevavod);
        LiveOpsActivity.ShipEvolved(this);
        EventManager.OnShipEvolve();
        DataManager.ExecuteSave();
        return result;
    }
}
