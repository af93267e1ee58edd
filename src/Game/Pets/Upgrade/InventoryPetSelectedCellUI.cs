namespace Halvane.Game;

/// <summary>A place for a pet that another one grows on. While it is free it shows who is wanted.</summary>
public sealed class InventoryPetSelectedCellUI : ScreenPart
{
    public const float Side = 140;

    public required Button button;
    public required Picture frame, avatar, wanted;
    public required Label stars;
    public required Picture star;
    public required StarsHelper own;

    /// <summary>The one that was chosen.</summary>
    public PetDetail? pet { get; private set; }

    public static InventoryPetSelectedCellUI Place() =>
        PictureButton("ui/parts/cell-empty").Size(Side).As(out var button).Holds(
            Image("pets/Pet_00").Tinted(Color.White.Fade(0.3f)).Size(Side * 0.7f).Centre().Middle(-4).As(out var wanted),
            Icon("star", 70).Centre().Middle(-4).As(out var star).Holds(Text("", Styles.OnSky(36).Centred()).Fill().As(out var stars)),
            Make(new Picture { sprite = "ui/parts/frame-sr", shape = Picture.Shape.Stretched }).Fill().As(out var frame),
            Image("pets/Pet_00").Size(Side * 0.8f).Centre().Middle(-4).As(out var avatar),
            Stars(24).Centre().Bottom(14).As(out var own))
        .With(new InventoryPetSelectedCellUI { button = button, frame = frame, avatar = avatar, wanted = wanted, star = star, stars = stars, own = own });

    /// <param name="requiredStars">The stars that it must have; 0 where any will do.</param>
    /// <param name="requiredPet">Whose kind it must be, if that matters.</param>
    public void Init(int requiredStars, PetDetail? requiredPet)
    {
        SetEmpty();
        star.SceneObject.SetActive(requiredStars > 0);
        stars.text = $"{requiredStars}";
        wanted.SceneObject.SetActive(requiredPet is not null);
        if (requiredPet is not null) wanted.sprite = requiredPet.Picture;
    }

    public void SetEmpty() => SetPet(null);

    public void SetPet(PetDetail? chosen)
    {
        pet = chosen;
        frame.SceneObject.SetActive(chosen is not null);
        avatar.SceneObject.SetActive(chosen is not null);
        own.Show(chosen?.levelEvolution ?? 0);
        if (chosen is null) return;
        frame.sprite = "ui/parts/frame-" + $"{chosen.Frame}".ToLowerInvariant();
        avatar.sprite = chosen.Picture;
    }
}
