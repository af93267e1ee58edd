namespace Halvane.Game;

/// <summary>One of the boxes on the table, and what is seen of its inside.</summary>
public sealed class BlindBoxBoxUI : ScreenPart
{
    const float PointerRise = 14, PointerSeconds = 0.55f, DarkSeconds = 0.3f;

    /// <summary>The look of each room; all later ones share the last.</summary>
    static readonly Color[] Pointers = ["#ffc93f", "#8fd0ff", "#ffc93f", "#ff7aa8"];

    static readonly Color Sooty = "#6d5f8f";

    public required Button box;
    public required Picture ImgPortal, _imgCTA;
    public required BlindBoxRewardCellController cell;

    public static BlindBoxBoxUI Make(float width, float height)
    {
        var portal = new Picture { sprite = BlindBoxHelper.Art("cabinet-1") };
        return Pane(
            Ui.Make(new Button { sound = null, isGift = true }, [portal]).Fill().As(out var box),
            Image(BlindBoxHelper.Art("pointer")).Size(76, 54).Centre().Top(-26).As(out var pointer),
            BlindBoxRewardCellController.Make(170).Centre().Middle(36).Hidden().As(out var cell)).Size(width, height)
        .With(new BlindBoxBoxUI { box = box, ImgPortal = portal, _imgCTA = pointer, cell = cell });
    }

    protected override void OnCreate() => _imgCTA.Rect.Bob(PointerRise, PointerSeconds);

    /// <summary>Closed, as the boxes of a room look.</summary>
    public void SetData(int room)
    {
        var look = Math.Min(room, Pointers.Length - 1);
        ImgPortal.StopFading();
        (ImgPortal.sprite, ImgPortal.color, _imgCTA.color) = (BlindBoxHelper.Art($"cabinet-{look + 1}"), Color.White, Pointers[look]);
        _imgCTA.SceneObject.Activate();
        cell.SceneObject.Deactivate();
    }

    /// <summary>Shows what it holds; nothing is a bomb, which blackens it.</summary>
    public Tween Reveal(WSRewardSerializeData? reward, float size, float seconds)
    {
        _imgCTA.SceneObject.Deactivate();
        cell.SetData(reward);
        if (reward is null) ImgPortal.TintTo(Sooty, DarkSeconds).InRealTime();
        return cell.Appear(size, seconds);
    }
}
