using Halvane.Game.Battle;

namespace Halvane.Game.Debug.Lab;

/// <summary>How grown a pet is and what it can do, to be changed before a test. It keeps its pet until another kind is asked for.</summary>
public sealed class TestGamePlay_PanelPetDetail
{
    public PetDetail? petDetail { get; private set; }

    /// <summary>What it can do: the pet learns it when the battle begins.</summary>
    public List<PassiveSkillDetail> listSkillDetail { get; private set; } = [];

    Stack rows = null!;

    public void SetDataFirst(PetDetail pet) => (petDetail, listSkillDetail) = (pet, [.. pet.passiveSkills]);

    /// <summary>The changed pet; null if it is of another kind than the one that is to fly.</summary>
    public PetDetail? GetData(PetDetail wanted)
    {
        if (petDetail?.petType != wanted.petType) return null;
        petDetail.passiveSkills = [.. listSkillDetail];
        return petDetail;
    }

    public void Show(IPetInfo.PetType type)
    {
        if (petDetail?.petType != type) SetDataFirst(new(type, "", levelEvolution: -1, isNew: false));
        var pet = petDetail!;
        Popups.Open(Popup(pet.myInfo.PetName, Wide, Column(14,
            Numbers.Row("Level", () => pet.level, level => pet.level = Math.Clamp(level, 1, PetData.levelMax)),
            Numbers.Row("Stars", () => pet.levelEvolution, stars => pet.levelEvolution = Math.Clamp(stars, 1, PetData.levelEvolutionMax)),
            Section("Skills"), rows = Column(10),
            Secondary("Another skill", AddMorePassiveSkill))).SceneObject);
        ListSkills();
    }

    /// <summary>It learns one for each star.</summary>
    public void AddMorePassiveSkill()
    {
        if (listSkillDetail.Count >= petDetail!.levelEvolution)
        {
            Toasts.Say("One skill for each star");
            return;
        }
        TestGamePlay_List.Show("Skills",
            from type in GameInformation.instance.PetMasterConfig.ListPetData.SelectMany(static pet => pet.poolSkill).Distinct().Order()
            let skill = new PassiveSkillDetail(new WSPassiveSkillDetail { type = type, level = 1 }, listSkillDetail.Count)
            select new Choice(skill.myInfo.myName, skill.myInfo.icon, () =>
            {
                listSkillDetail.Add(skill);
                ListSkills();
            }));
    }

    void ListSkills() => rows.Emptied().Holds([.. from skill in listSkillDetail
        select (Part)TestGamePlay_PanelMountDetail.SkillRow(skill.myInfo.myName, () => skill.level, level => skill.level = level, Danger("-", () =>
        {
            listSkillDetail.Remove(skill);
            ListSkills();
        }).Width(96))]);
}
