using Halvane.Game.Battle;

namespace Halvane.Game;

public sealed partial class LevelUpPanelController
{
    public static readonly Template Template = new("Home/LevelUp", () =>
        Pane(
            Shade(Palette.Scrim).Fill().Holds(new TapArea()).As(out var around),
            Panel(24,
                Pane(
                    Image("ui/scenes/rays").Size(640).Centre().Middle().As(out var rays),
                    Pane().Size(0).Centre().Middle().With(new Confetti()).As(out var paper),
                    Disc(264, Palette.Trim).Holds(
                        Disc(240, Palette.VioletEdge).Centre().Middle(),
                        Disc(222, Palette.Violet).Centre().Middle(-3),
                        Text("", Styles.OnSky(120, Palette.VioletEdge).Centred()).Fill().As(out var badgeLevel)).Centre().Middle().As(out var badge)).Height(300),
                Row(20,
                    Text("", Styles.Heading with { Color = Palette.Soft }).As(out var before),
                    Icon("next", 44).Tinted(Palette.Violet),
                    Text("", Styles.Heading).As(out var now)).Packed(Side.Middle).Height(56),
                Column(12).As(out var gains),
                Column(16, Section(Texts.Get("UI/Rewards")), Column(0).As(out var rewardContainer)).As(out var rewards),
                Primary(Texts.Get("GamePlay/Result_Continue")).Letters(50).Height(140).As(out var close))
            .Padded(36, 84, 36, 44).Width(Wide).Centre().Middle()
            .Holds(Ribbon(Texts.Get("GamePlay/Result_LevelUp"), 800, 60).Free().Top(-62)).As(out var panel)).Fill()
        .With(new LevelUpPanelController
        {
            around = around.SceneObject.Get<TapArea>()!, panel = panel.Rect, rays = rays, badge = badge.Rect, effectStars = paper,
            txtIconNewLevel = badgeLevel, txtCurrentLevel = before, txtNewLevel = now,
            gains = gains, rewards = rewards, rewardContainer = rewardContainer, close = close,
        }));
}
