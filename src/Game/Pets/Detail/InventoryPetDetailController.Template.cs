using Halvane.Game.Battle;

namespace Halvane.Game;

public sealed partial class InventoryPetDetailController
{
    const float SheetHeight = 1110, Foot = 192;

    public static readonly Template Template = new("Pets/Detail", () =>
    {
        var cover = Make(new TouchArea()).Fill().Hidden();
        return Pane(
            Backdrop("ui/scenes/dawn",
                InventoryPetDetailAuraUI.Aura(760).Centre().Top(-10).As(out var aura),
                Pane().Size(0).Centre().Top(370).With(new Confetti { count = 24, seconds = 1.2f, spread = 180, speed = 1000 }).As(out var sparks),
                Pane(Make(new PetPortrait()).Size(InventoryPetDetailBasicInfo.Side).Centre().Middle().As(out var avatar)).Size(InventoryPetDetailBasicInfo.Side).Centre().Top(150)).As(out var backdrop),
            Pane(Back().As(out var back), CurrencyChip(ItemInfo.ItemID.diamond).Right(320).Top(52), CurrencyChip(ItemInfo.ItemID.gold).Right(32).Top(52)).Fill().Enters(0, 160),
            Pane(
                Row(0).Packed(Side.Middle).Size(780, 92).Left(40).Bottom(SheetHeight + 124).As(out var plate),
                Make(new Button(), [new Picture { sprite = "ui/parts/shortcut", shape = Picture.Shape.Stretched }, Icon("lock", 72).Centre().Middle(-4).As(out var lockIcon)])
                    .Size(108).Right(52).Bottom(SheetHeight + 118).As(out var btnLock),
                Tabs(Texts.Get("MountPetDetail/Skills"), Texts.Get("Pets/Grow"), Texts.Get("Pets/Swap")).Across(40, 40).Bottom(SheetHeight).As(out var tabs),
                Area(Palette.Panel).Across().Bottom(0).Height(SheetHeight).Holds(
                    new TouchArea(),
                    Pane(
                        Row(16, Section("").As(out var levelText), Note("").As(out var exp), Push(), Note("").As(out var levelNote)).Across().Top(0).Height(50),
                        Bar(0, 1, BarKind.Green).Across().Top(58).As(out var levelBar),
                        Column(16,
                            Text("", Styles.Body.Wrapped()).As(out var description),
                            InventoryPetDetailListSkill.Skills().High().As(out var skills)).Across().Down(112)).Across(48, 48).Down(34, Foot).As(out var skillsPanel),
                    InventoryPetDetailUpgradeSection.Section().Across(48, 48).Down(30, Foot).Hidden().As(out var upgrades),
                    UIPetDetailUpgrade_SkillReroll_Controller.Section(cover).Across(48, 48).Down(30, Foot).Hidden().As(out var rerolls)),
                InventoryPetDetailButtonView.Buttons().Across(48, 48).Bottom(34).As(out var buttons)).Fill().Enters(0, -120),
            Pane().Fill().As(out var orbs),
            cover).Fill()
        .With(new InventoryPetDetailBasicInfo
        {
            sky = backdrop.SceneObject.Need<Picture>(), aura = aura, avatar = avatar, plate = plate, btnLock = btnLock, lockIcon = lockIcon, sparks = sparks,
        }).As(out var info)
        .With(new InventoryPetDetailController
        {
            _petBasicInfo = info, _petUpgradeSection = upgrades, skillRerollController = rerolls, inventoryListSkill = skills, ButtonController = buttons,
            back = back, tabs = tabs, skillsPanel = skillsPanel.SceneObject, orbs = orbs,
            levelText = levelText, expText = exp, levelNote = levelNote, levelBar = levelBar, description = description,
        });
    });
}
