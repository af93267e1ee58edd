namespace Halvane.Game;

public sealed partial class UIMountDetail_Controller
{
    const float SheetHeight = 1028, TabsHeight = 96, BarHeight = 182, ListHeight = 216, CellsHeight = 184;

    public static readonly Template Template = new("Ships/Detail", () =>
        Pane(
            UIMountDetailMain_Controller.Page(SheetHeight + TabsHeight).As(out var main),
            Pane(
                Tabs(Texts.Get("Ships/Level"), Texts.Get("MountPetDetail/Skills"), Texts.Get("MountPetDetail/Evolve")).Across(40, 40).Bottom(SheetHeight).As(out var tabs),
                Area(Palette.Panel).Across().Bottom(0).Height(SheetHeight).Holds(
                    new TouchArea(),
                    Pane(
                        UIMountDetailStatusStatsController.Panel().Fill().As(out var stats),
                        UIMountDetailStatusSkillListController.Skills().Fill().Hidden().As(out var skills),
                        UIMountDetailUpgradeEvolution_Controller.Page().Fill().Hidden().As(out var evolution),
                        UIMountDetailUpgradeSkillup_Controller.Page().Fill().Hidden().As(out var skillup)).Across(48, 48).Down(26, BarHeight + ListHeight + 12),
                    Area(Palette.Inset).Across().Bottom(0).Height(BarHeight + ListHeight),
                    UIMountDetailListScrollView.List().Across().Bottom(BarHeight + ListHeight - CellsHeight).Height(CellsHeight).As(out var ships))).Fill().Enters(0, -120)).Fill()
        .With(new UIMountDetail_Controller
        {
            mountDetailMain = main, tabsController = tabs, statsController = stats, skillsController = skills, mountDetailevolution = evolution, mountDetailSkillup = skillup,
            shipsController = ships,
        }));
}
