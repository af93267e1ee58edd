/*
 * Keeps the ship's skills and bonus effects as objects, and the skills' levels once more as the
 * plain list levelSkills. The getters build missing objects from the tables in myInfo when first
 * read, while TakeSkillsOf builds the skills from a list of levels. SyncLevelSkills carries levels
 * the other way and has to follow a change to a skill's level. Both directions count the active
 * skills first, then the passive ones.
 */
using Halvane.Game.Battle;

namespace Halvane.Game;

// Its skills and bonus effects. Saves of older versions may lack them, or some of them.
public sealed partial class MountDetail
{
    const int SkillSlots = 7;

    public List<ActiveSkillDetail> activeSkills { get => _activeSkills ??= Learned(myInfo.ActiveSkillInfo); set => _activeSkills = value; }

    public List<ActiveSkillDetail> dungeonActiveSkills { get => _dungeonActiveSkills ??= LearnedForDungeon(); set => _dungeonActiveSkills = value; }

    /// <summary>
    /// Reading this may add skills: with 3 kept and 5 in the tables, the last two join at level 1
    /// in slots 4 and 5. Only the count is compared, so the kept ones must be in the order of the
    /// tables.
    /// </summary>
    public List<PassiveSkillDetail> passiveSkills
    {
        get
        {
            _passiveSkills ??= [];
            for (var (i, all) = (_passiveSkills.Count, myInfo.PassiveSkillInfo.SkillsInfo); i < all.Count; i++)
                _passiveSkills.Add(Learned(all[i], slot: i + 1));
            return _passiveSkills;
        }
        set => _passiveSkills = value;
    }

    public List<BonusEffectDetail> bonusEffects
    {
        get
        {
            _bonusEffects ??= [];
            for (var (i, all) = (_bonusEffects.Count, myInfo.BonusEffectInfo.EffectsInfo); i < all.Count; i++)
            {
                var effect = new BonusEffectDetail(myInfo, all[i].Info, all[i].LevelEvolutionCanBeUnlocked);
                // Only effects added here are unlocked by the present stars; those already in the
                // list stay as they are.
                effect.Unlock(LevelEvolution);
                _bonusEffects.Add(effect);
            }
            return _bonusEffects;
        }
        set => _bonusEffects = value;
    }

    public int TotalLevelAllSkills => levelSkills?.Sum() ?? 0;

    /// <summary>
    /// True as well for a ship without active skills, as TrueForAll holds for an empty list.
    /// </summary>
    public bool IsMaxAllActiveSkills => activeSkills.TrueForAll(skill => skill.IsMaxLevel);

    public bool IsMaxAllPassiveSkills => passiveSkills.TrueForAll(skill => skill.IsMaxLevel);

    /// <summary>With all its stars and skills it has no use for more soul stones.</summary>
    public bool NeedsSoulStones => !(IsMaxLevelEvolution && IsMaxAllActiveSkills && IsMaxAllPassiveSkills);

    /// <summary>Gives it all its skills at their first levels, unless it has some.</summary>
    public MountDetail WithSkills()
    {
        if (levelSkills is null) TakeSkillsOf([.. Enumerable.Repeat(1, SkillSlots)]);
        return this;
    }

    /// <summary>Raises or lowers one passive skill.</summary>
    public MountDetail WithPassiveSkill(IPassiveSkillInfo.Type passiveType, int level)
    {
        if (passiveSkills.Find(skill => skill.myType == passiveType) is not { } found) return this;
        found.level = level;
        SyncLevelSkills();
        return this;
    }

    /// <summary>Writes the skills' levels into <see cref="levelSkills"/>.</summary>
    public void SyncLevelSkills()
    {
        var levels = activeSkills.Select(skill => skill.level).Concat(passiveSkills.Select(skill => skill.level));
        // Writes no further than levelSkills reaches and nothing if it is null. An active skill at
        // 3 and passive ones at 2 and 1 turn [1, 1, 1, 1] into [3, 2, 1, 1].
        foreach (var (slot, level) in levels.Take(levelSkills?.Count ?? 0).Index()) levelSkills![slot] = level;
    }

    /// <summary>Grows to what a stage that lends it wants.</summary>
    public void UpdateMountDetailForTrial(TrialStageMountInfo? trialInfo)
    {
        if (trialInfo is null) return;
        // The stars come before the skills, because skills are unlocked by LevelEvolution at the
        // moment they are made. The passive levels come last, since they need skills to be set on.
        WithLevel(trialInfo.FixedLevel).WithLevelEvolution(trialInfo.FixedLevelEvolution).WithSkills();
        foreach (var passive in trialInfo.FixedPassiveLevels) WithPassiveSkill(passive.PassiveType, passive.Level);
    }

    /// <summary>Learns its skills anew, with these levels; those beyond the levels it does not have.</summary>
    void TakeSkillsOf(List<int> levels)
    {
        // The list is kept, not copied, so SyncLevelSkills later writes into the caller's list.
        levelSkills = levels;
        (_activeSkills, _passiveSkills, _bonusEffects) = ([], [], null);
        foreach (var entry in myInfo.ActiveSkillInfo.skillsInfo.Take(levels.Count))
            _activeSkills.Add(Learned(entry, slot: _activeSkills.Count, levels[_activeSkills.Count]));
        // The passive skills get the levels that the active ones left. With levels [4, 2, 3] and
        // one active skill, that one takes 4 in slot 0, and two passive ones take 2 and 3 in slots
        // 1 and 2. The field is used because the passiveSkills getter would fill the list itself.
        foreach (var entry in myInfo.PassiveSkillInfo.SkillsInfo.Take(levels.Count - _activeSkills.Count))
        {
            var slot = _activeSkills.Count + _passiveSkills.Count;
            _passiveSkills.Add(Learned(entry, slot, levels[slot]));
        }
    }

    List<ActiveSkillDetail> Learned(ActiveSkillData skills) => [.. skills.skillsInfo.Select(entry => Learned(entry, slot: 0))];

    ActiveSkillDetail Learned(StackActiveSkillInfo entry, int slot, int level = 1)
    {
        var skill = new ActiveSkillDetail(myInfo, entry.Info, entry.levelEvolutionCanBeUnlocked) { myIndex = slot, level = level };
        skill.Unlock(LevelEvolution);
        return skill;
    }

    PassiveSkillDetail Learned(StackPassiveSkillInfo entry, int slot, int level = 1)
    {
        var skill = new PassiveSkillDetail(myInfo, entry.Info, entry.LevelEvolutionCanBeUnlocked) { myIndex = slot, level = level };
        skill.Unlock(LevelEvolution);
        return skill;
    }

    List<ActiveSkillDetail> LearnedForDungeon()
    {
        var skills = new List<ActiveSkillDetail>();
        // Pairs the two tables by position and stops at the shorter: 3 dungeon skills beside 2
        // usual ones give 2. The stars needed come from the usual skill.
        foreach (var (entry, usual) in myInfo.DungeonActiveSkillInfo.skillsInfo.Zip(myInfo.ActiveSkillInfo.skillsInfo))
        {
            var skill = new ActiveSkillDetail(myInfo, entry.Info, usual.levelEvolutionCanBeUnlocked);
            skill.UnlockForDungeonMode();
            skills.Add(skill);
        }
        return skills;
    }
}
