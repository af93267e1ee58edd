namespace Halvane.Game;

/// <summary>One pet, beside the cell that was tapped: itself in its light, its stars, and how it shoots.</summary>
public sealed class PopupInfoPetDetail : IPopupController
{
    const float AvatarSide = 260;

    public required Picture avatar;
    public required InventoryPetDetailAuraUI aura;
    public required Stack plate;
    public required Label skillName, damage, skillText;

    public static readonly Template Template = new("Popups/PetInfo", () =>
        Over(Panel(16,
            Pane(InventoryPetDetailAuraUI.Aura(AvatarSide * 1.4f).Centre().Middle().As(out var aura), Image("pet").Size(AvatarSide).Centre().Middle().As(out var avatar)).Height(AvatarSide),
            Row(0).Packed(Side.Middle).As(out var plate),
            FactRow(Icon("battle", 58), Body("").Wide().As(out var skillName), Text("", Styles.Body).As(out var damage)),
            Text("", Styles.Body.Centred().Wrapped() with { Bold = false }).As(out var skillText)).Width(860).Centre().Bottom(0)).As(out var popup)
        .With(new PopupInfoPetDetail { popup = popup, avatar = avatar, aura = aura, plate = plate, skillName = skillName, damage = damage, skillText = skillText }));

    public void Init(PetDetail pet)
    {
        avatar.sprite = PathOf(pet.Picture);
        aura.ChangeElement(pet.element);
        plate.Holds(Portraits.NamePlate(pet));
        var attack = pet.myInfo.AttackInfo;
        (skillName.text, skillText.text) = (attack.myName, attack.description);
        damage.text = $"{Texts.Get("MountPetDetail/SkillStatAtk")} {pet.myInfo.MainStat(pet.levelEvolution, pet.level).Value}";
    }
}
