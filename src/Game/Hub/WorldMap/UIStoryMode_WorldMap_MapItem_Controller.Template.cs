namespace Halvane.Game;

public partial class UIStoryMode_WorldMap_MapItem_Controller
{
    const float Side = 300, SideStageScale = 0.78f;

    /// <summary>A stage on its isle; its button is in the middle.</summary>
    public static readonly Template Template = new("Hub/WorldMap/Stage", () => Build(new UIStoryMode_WorldMap_MapItem_Controller()));

    /// <summary>A smaller one, beside the main way.</summary>
    public static readonly Template SideTemplate = new("Hub/WorldMap/SideStage", () =>
    {
        var item = Build(new UIStoryMode_WorldMap_SideMapItem_Controller());
        item.Transform.LocalScale = new(SideStageScale);
        return item;
    });

    static Component Build(UIStoryMode_WorldMap_MapItem_Controller item) =>
        Make(item, [
            Pane(
                Image("ui/map/glow").Size(340).Centre().Middle(10).As(out item.glow),
                Image("ui/map/isles#isle-01a").Centre().As(out item.isle),
                Image("bosses/Boss01").Centre().As(out item.boss),
                Make(new Button(), [
                    Image("ui/map/stages#open").Fill().As(out item.face),
                    Text("", Styles.OnSky(36).Centred()).Across(6, 6).Middle(-5).Height(50).As(out item.level),
                    Icon("lock", 46).Left(-10).Top(-8).As(out item.padlock)]).Size(116, 122).Centre().Middle().As(out item.button),
                Row(-2, Many(3, () => Icon("star", 42), out item.stars)).Centre().Middle(82).As(out item.starPanel),
                Pane(
                    Image("ui/parts/disc").Size(84),
                    Icon("ship", 74).Centre().Middle().As(out item.guest),
                    Twinkles.View().As(out item.helpParticle)).Size(84).Centre(78).Middle(-62).As(out item.avatar)).Size(Side).With(new CanvasGroup()).As(out item.group)]).Size(Side);
}

/// <summary>A stage beside the main way.</summary>
public sealed class UIStoryMode_WorldMap_SideMapItem_Controller : UIStoryMode_WorldMap_MapItem_Controller;
