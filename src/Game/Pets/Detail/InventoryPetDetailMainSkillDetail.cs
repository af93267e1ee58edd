using Halvane.Game.Battle;

namespace Halvane.Game;

/// <summary>One skill of a pet in full: rows have room for its first words only.</summary>
public sealed class InventoryPetDetailMainSkillDetail : IPopupController
{
    public required Picture icon;
    public required Label description, power;

    /// <summary>Only its own way to shoot has a strength.</summary>
    public required Stack powerRow;

    public static readonly Template Template = new("Pets/SkillDetail", () =>
        Popup("", Narrow,
            Column(24,
                Row(0, Image("icons/skills/SwiftHands").Size(200).As(out var icon)).Packed(Side.Middle),
                Text("", Styles.Body.Centred().Wrapped()).As(out var text),
                FactRow("battle", Texts.Get("MountPetDetail/SkillStatAtk"), Text("", Styles.Section).As(out var power)).As(out var powerRow))).As(out var popup)
        .With(new InventoryPetDetailMainSkillDetail { popup = popup, icon = icon, description = text, power = power, powerRow = powerRow }));

    public static void Open(Action<InventoryPetDetailMainSkillDetail> init) => PopupManager.Instance.Open(Template, init);

    /// <summary>How a pet shoots.</summary>
    public void Init(PetDetail pet)
    {
        var attack = pet.myInfo.AttackInfo;
        Show(pet.Picture, attack.myName, attack.description);
        power.text = pet.myInfo.MainStat(pet.levelEvolution, pet.level).Value;
        powerRow.SceneObject.Activate();
    }

    public void Init(PassiveSkillDetail skill)
    {
        Show(skill.myInfo.icon, skill.myInfo.myName, skill.myInfo.description);
        powerRow.SceneObject.Deactivate();
    }

    void Show(string picture, string title, string words) => (icon.sprite, popup.title!.text, description.text) = (picture, title, words);
}
