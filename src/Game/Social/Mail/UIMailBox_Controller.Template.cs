namespace Halvane.Game;

public sealed partial class UIMailBox_Controller
{
    public static readonly Template Template = new("Mail/Box", () =>
        Pane(
            Backdrop("ui/scenes/dawn"),
            Ribbon(Texts.Get("Home/Mail")).Top(144),
            Pane(
                Area(Palette.Panel).Across().Down(300).Holds(
                    new TouchArea(),
                    List().Across(40, 40).Down(16, 212).As(out var list),
                    Pane(Empty("ui/pictures/pip", Texts.Get("Mail/EmptyTitle"), Texts.Get("Mail/EmptyText")).Across(40, 40).Top(40)).Fill().Hidden().As(out var empty),
                    Primary(Texts.Get("Mail/ClaimAll")).Letters(54).Height(152).Across(48, 48).Bottom(34).As(out var claimAll))).Fill().Enters(0, -120),
            Pane(
                Back().As(out var back),
                CurrencyChip(ItemInfo.ItemID.diamond).Right(320).Top(52),
                CurrencyChip(ItemInfo.ItemID.gold).Right(32).Top(52)).Fill().Enters(0, 160)).Fill()
        .With(new UIMailBox_Controller { list = list, panelEmpty = empty.SceneObject, buttonClaimAll = claimAll, buttonBack = back }));
}
