using Halvane.Game.Battle;

namespace Halvane.Game;

public sealed partial class UIEquipmentDetailController
{
    const int MostOtherStats = 7;

    public static readonly Template Template = new("Equipment/Detail", () =>
    {
        Popup("", Wide,
            Row(28,
                UIEquipmentInventoryItem.Item(236).As(out var cell),
                Column(8,
                    Row(12, Body("").As(out var kind), Push(),
                        Make(new Button(), [new Picture { sprite = "ui/parts/shortcut", shape = Picture.Shape.Stretched },
                            Icon("lock", 60).Centre().Middle(-4).As(out var lockIcon)]).Size(88).As(out var padlock)).Height(88),
                    Text("", Styles.Note.Wrapped()).Height(76).As(out var description),
                    Bar(0, 1, BarKind.Green).As(out var level)).Wide()).Aligned(Side.Start),
            Space(20),
            Column(8,
                UIEquipmentStatEstimateController.Row().As(out var primary),
                Section(Texts.Get("Equipment/Extras")).Height(56).As(out var label),
                Column(8, Many(MostOtherStats, UIEquipmentStatEstimateController.Row, out var others)),
                Space(12),
                Row(16,
                    Primary("").Letters(38).Height(124).Wide().As(out var equip),
                    Secondary(Texts.Get("MountPetDetail/Upgrade")).Letters(34).Size(250, 124).As(out var upgrade),
                    Quiet(Texts.Get("UI/Sell")).Letters(30).Size(370, 124).As(out var sell)).As(out var buttons)).As(out var details),
            UIEquipmentUpgradeController.View().Hidden().As(out var upgrading)).As(out var popup);
        popup.panel.Holds(Pane().Size(0).Free().Left(154).Top(210).With(new Confetti { count = 24, seconds = 1.2f, spread = 180, speed = 900 }).As(out var sparks));
        return popup.With(new UIEquipmentDetailController
        {
            popup = popup, item = cell, kind = kind, description = description, level = level, padlock = padlock,
            lockIcon = lockIcon, primary = primary, others = others, othersLabel = label,
            details = details, buttons = buttons, sell = sell, equip = equip, upgrade = upgrade, _upgradeController = upgrading, sparks = sparks,
        });
    });
}
