namespace Halvane.Game;

/// <summary>One of the ships among which the player chooses.</summary>
public sealed class ChoosePellitSelectionItem_Controller : Button
{
    /// <summary>How far it flies up.</summary>
    public const float Height = 90;

    const float Width = 280, Seconds = 0.4f, Nearer = 1.2f;

    static readonly Color Shade = "#808080";

    public required IMountInfo.MountType mountType;
    public required Picture imageAvatar;

    public static ChoosePellitSelectionItem_Controller Make(IMountInfo.MountType ship) =>
        Pane(Image(MountModels.GetMountModel($"portraits/{ship}")).Size(Width).Centre().Middle().As(out var picture)).Size(Width)
        .With(new ChoosePellitSelectionItem_Controller { mountType = ship, imageAvatar = picture });

    /// <summary>It was picked, and floats as long as it is.</summary>
    public void Fly()
    {
        // A tap picks nothing any more.
        sound = null;
        imageAvatar.Transform.ScaleTo(Nearer, Seconds).InRealTime();
        imageAvatar.TintTo(Color.White, Seconds).InRealTime();
        imageAvatar.Rect.ShiftTo(new(0, Height), Seconds).Then(() => imageAvatar.Rect.Bob(Height * 0.75f, Seconds));
    }

    public void Land()
    {
        sound = "menu/tap";
        // It would float on, or begin to.
        imageAvatar.Transform.StopTweens();
        imageAvatar.Transform.ScaleTo(1, Seconds).InRealTime();
        imageAvatar.Rect.ShiftTo(default, Seconds);
        Darken();
    }

    public void Darken() => imageAvatar.TintTo(Shade, Seconds).InRealTime();
}
