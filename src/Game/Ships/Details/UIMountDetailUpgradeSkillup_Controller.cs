namespace Halvane.Game;

/// <summary>What the next level of one skill brings and takes.</summary>
public sealed class UIMountDetailUpgradeSkillup_Controller : ScreenPart
{
    public required Picture icon;
    public required Label skillName, skillType, description, levelNow, levelNext, statName, statNow, statNext;
    public required Stack costs;
    public required TextButton buttonSubmit;

    public Action<ShipSkill>? callbackOnSubmit;

    ShipSkill? skill;

    public static UIMountDetailUpgradeSkillup_Controller Page() =>
        Pane(
            Row(24,
                Image("icons/skills/SwiftHands").Size(150).As(out var icon),
                Column(4, Heading("").As(out var name), Text("", Styles.Small with { Color = Palette.Violet }).As(out var type),
                    Text("", Styles.Note.Wrapped()).Height(76).As(out var text)).Wide()).Across().Top(0).Height(170),
            Column(6,
                FactRow(Icon("up", 58).Tinted(Palette.Tick), Body(Texts.Get("Ships/SkillLevel")).Wide(), Change(out var now, out var next, out _)),
                FactRow(Icon("battle", 58), Body("").Wide().As(out var stat), Change(out var valueNow, out var valueNext, out _))).Across().Top(186),
            Row(16).Across().Bottom(140).As(out var costs),
            Primary(Texts.Get("MountPetDetail/Upgrade")).Letters(50).Height(128).Across().Bottom(0).As(out var submit))
        .With(new UIMountDetailUpgradeSkillup_Controller
        {
            icon = icon, skillName = name, skillType = type, description = text, levelNow = now, levelNext = next, statName = stat, statNow = valueNow, statNext = valueNext,
            costs = costs, buttonSubmit = submit,
        });

    /// <summary>From one value to another.</summary>
    /// <param name="ahead">The other value, with its arrow.</param>
    public static Stack Change(out Label now, out Label next, out Stack ahead) =>
        Row(14, Text("", Styles.Section).As(out now), Row(14, Icon("next", 38).Tinted(Palette.Tick), Text("", Styles.Section with { Color = Palette.Gain }).As(out next)).As(out ahead));

    protected override void OnCreate() => buttonSubmit.Tapped = () => callbackOnSubmit?.Invoke(skill!);

    public void StartShow(ShipSkill shown)
    {
        skill = shown;
        SceneObject.Activate();
        StartRefresh();
    }

    public void StartRefresh()
    {
        if (skill is null) return;
        icon.sprite = skill.Icon;
        (skillName.text, skillType.text, description.text) = (skill.Name, skill.Kind, skill.Description);
        (levelNow.text, levelNext.text) = ($"{skill.Level}", $"{skill.Level + 1}");
        (statName.text, statNow.text, statNext.text) = (skill.StatName, skill.ValueAt(skill.Level), skill.ValueAt(skill.Level + 1));
        costs.Emptied().Holds(
            Cost(skill.Ship.MySoulStoneInfo?.icon ?? "ship", skill.Ship.soulStone, skill.SoulStones).Wide(),
            Cost("gold", DataManager.Instance.playerData.gold, skill.Gold).Wide());
        buttonSubmit.kind = skill.Check().status == UpgradeSkillMountResult.Status.Successful ? ButtonKind.Primary : ButtonKind.Quiet;
    }
}
