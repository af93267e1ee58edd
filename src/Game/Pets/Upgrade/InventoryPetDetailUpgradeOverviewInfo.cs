using Halvane.Game.Battle;

namespace Halvane.Game;

/// <summary>What is about to change: each row with how it is and how it will be.</summary>
public sealed class InventoryPetDetailUpgradeOverviewInfo : ScreenPart
{
    const float LevelingSeconds = 2;

    public required Bar exp;
    public required Label expText, description, learns;
    public required Change[] rows;

    /// <summary>One fact, before and after.</summary>
    public sealed record Change(Stack Row, Picture Icon, Label Name, Label Before, Picture Arrow, Label After)
    {
        public void Show(string icon, string name, string before, string after = "")
        {
            Row.SceneObject.Activate();
            Icon.sprite = PathOf(icon);
            Icon.color = icon == "up" ? Palette.Tick : Color.White;
            (Name.text, Before.text, After.text) = (name, before, after);
            Arrow.SceneObject.SetActive(after != "");
            After.SceneObject.SetActive(after != "");
        }
    }

    public static InventoryPetDetailUpgradeOverviewInfo Overview()
    {
        var rows = new Change[3];
        var column = Column(8, Bar(BarKind.Green).As(out var exp).Holds(OnSky("").Fill().As(out var text)));
        for (var i = 0; i < rows.Length; i++)
        {
            var row = FactRow(Icon("up", 50).As(out var icon), Body("").Wide().As(out var name),
                Text("", Styles.Section).As(out var before), Icon("next", 40).Tinted(Palette.Tick).As(out var arrow),
                Text("", Styles.Section with { Color = Palette.Gain }).As(out var after)).Height(74);
            rows[i] = new(row, icon, name, before, arrow, after);
            column.Holds(row);
        }
        column.Holds(Text("", Styles.Small.Wrapped() with { Bold = false, Color = Palette.Soft }).Height(74).Hidden().As(out var description));
        column.Holds(Text(Texts.Get("Pets/LearnByFlying"), Styles.Small.Centred() with { Bold = false, Color = Palette.Soft }).Height(40).Hidden().As(out var learns));
        return column.With(new InventoryPetDetailUpgradeOverviewInfo { exp = exp, expText = text, rows = rows, description = description, learns = learns });
    }

    /// <param name="result">What the chosen pets would bring; null before there are any.</param>
    public void InitForLevelUp(PetDetail pet, LevelingPetResult? result)
    {
        ResetUI(hasExp: true);
        if (result is null) ShowExp(pet);
        else ShowExp(result.newLevel, result.newExp, pet.levelCap, risen: result.newLevel - pet.level);
        var grows = result is not null && result.newLevel > pet.level;
        rows[0].Show("up", Texts.Get("UI/Level"), $"{pet.level}", grows ? $"{result!.newLevel}" : "");
        var now = pet.myInfo.MainStat(pet.levelEvolution, pet.level);
        rows[1].Show("battle", now.MyName, now.ValueMergedBonus, grows ? pet.myInfo.MainStat(pet.levelEvolution, result!.newLevel).ValueMergedBonus : "");
    }

    public void InitForEvolve(PetDetail pet)
    {
        ResetUI(hasExp: false);
        var next = pet.CheckEvolve([]);
        rows[0].Show("star", Texts.Get("Pets/Stars"), $"{pet.levelEvolution}", $"{next.newLevelEvolution}");
        rows[1].Show("up", Texts.Get("Pets/HighestLevel"), $"{pet.levelCap}", $"{next.newLevelCap}");
        rows[2].Show("info", Texts.Get("MountPetDetail/Skills"), $"{pet.passiveSkills.Count}", $"{pet.passiveSkills.Count + 1}");
    }

    public void InitForPowerUpPassive(PassiveSkillDetail skill)
    {
        ResetUI(hasExp: false);
        var level = skill.ValidatedLevel;
        rows[0].Show(skill.myInfo.icon, skill.myInfo.myName, $"{level}", $"{level + 1}");
        rows[1].Show("up", PassiveSkillView.GetMainStatName(skill), InventoryScrollerPetDetailSkillRowUI.ValueOf(skill, level), InventoryScrollerPetDetailSkillRowUI.ValueOf(skill, level + 1));
        description.text = skill.myInfo.description;
        description.SceneObject.Activate();
    }

    /// <summary>Fills the bar as often as the pet has risen a level.</summary>
    public async Task PlayLevelingAnimation(PetDetail pet, int fromLevel, float fromPart, Action onLevelUp, Hurry hurry)
    {
        var target = pet.level - fromLevel + Progress(pet.level, pet.exp);
        var shown = fromLevel;
        rows[1].Show("battle", pet.myInfo.MainStat(pet.levelEvolution, pet.level).MyName, pet.myInfo.MainStat(pet.levelEvolution, fromLevel).ValueMergedBonus);
        await hurry.See(this.Count(fromPart, target, LevelingSeconds, reached =>
        {
            ShowExp(reached - MathF.Floor(reached));
            if (fromLevel + (int)reached is var level && level > shown)
            {
                shown = level;
                onLevelUp();
            }
            rows[0].Show("up", Texts.Get("UI/Level"), $"{shown}");
        }).Ease(Ease.InOutSine).InRealTime());
        ShowExp(pet);
    }

    void ResetUI(bool hasExp)
    {
        exp.SceneObject.SetActive(hasExp);
        learns.SceneObject.SetActive(hasExp);
        description.SceneObject.Deactivate();
        foreach (var row in rows) row.Row.SceneObject.Deactivate();
    }

    /// <summary>How far it is on its way to the next level. Where its stars end there is none.</summary>
    void ShowExp(PetDetail pet) => ShowExp(pet.level, pet.exp, pet.levelCap);

    /// <param name="risen">Levels that the same meal has filled before.</param>
    void ShowExp(int level, int learned, int cap, int risen = 0)
    {
        ShowExp(risen + Progress(level, learned));
        if (level >= cap) (exp.amount, expText.text) = (1, Texts.Get("MountPetDetail/MAX"));
    }

    /// <param name="part">Of a level; more than one where several are gained.</param>
    void ShowExp(float part)
    {
        exp.amount = part;
        expText.text = Writing.Percent((int)(part * 100));
    }

    static float Progress(int level, int exp) => (float)exp / Math.Max(1, PetData.ExpNeedToUpLevel(level));
}
