namespace Halvane.Game;

public sealed partial class MountBannerGachaResultController
{
    const int InRow = 5;
    const float CardWidth = 190, CardGap = 14;

    public static readonly Template Template = new("Events/ShipBannerResult", static () =>
        Pane(
            Area(Palette.Night).Fill(),
            Backdrop("ui/scenes/dawn").As(out var backdrop),
            Make(new TapArea()).Fill().As(out var area),
            Pane(
                InventoryPetDetailAuraUI.Aura(1400).Centre().Middle(-170).As(out var aura),
                Make(new Puppet { zoom = 1.45f }).Size(900, 820).Centre().Middle(-150).As(out var model),
                GachaShardViewController.Card(480).Centre().Middle(-170).As(out var single),
                Text(Texts.Get("UI/New"), Styles.OnSky(84).Centred() with { Color = Palette.Trim }).Across(60, 60).Middle(-610).As(out var isNew),
                Row(0).Packed(Side.Middle).Across().Middle(290).Height(92).As(out var plate)).Fill().Hidden().As(out var one),
            Pane(
                Grid(InRow, CardGap, Many(2 * InRow, static () => GachaShardViewController.Card(CardWidth), out var cards)).Centre().Middle(-80)).Fill().Hidden().As(out var all),
            OnSky(Texts.Get("FeatureUnlock/TapToContinue"), 36).Across(60, 60).Bottom(150).Hidden().As(out var next),
            Pane(
                Row(20, RewardCell(130).As(out var favourite), OnSky("", 40).As(out var pity)).Packed(Side.Middle).Across(40, 40).Bottom(250).Height(130),
                Row(24).Across(40, 40).Bottom(64).Height(150).As(out var row)).Fill().Hidden().As(out var foot),
            Quiet(Texts.Get("Banner/SeeAll")).Right(32).Top(56).Hidden().As(out var skip),
            Back().As(out var back)).Fill()
        .With(new MountBannerGachaResultController
        {
            area = area, sky = backdrop.SceneObject.Need<Picture>(), aura = aura, one = one, model = model, single = single, plate = plate, isNew = isNew, next = next, all = all, cards = cards,
            foot = foot.With(new CanvasGroup()).SceneObject.Get<Pane>()!, _newRewardMountPity = favourite, _textPity = pity,
            buttons = MountBannerButtons.In(row, 50), _buttonBack = back, _buttonSkipToMulti = skip,
        }));
}
