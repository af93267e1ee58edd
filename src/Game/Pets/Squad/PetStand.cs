namespace Halvane.Game;

/// <summary>A pet as it flies beside a ship, with its name below; or the place for one.</summary>
public sealed class PetStand : ScreenPart
{
    const float BobHeight = 12, BobSeconds = 1.5f;

    public const float Width = 320, Height = 400;

    /// <summary>Beside something larger the pet is smaller; its name is to be read all the same.</summary>
    public const float Beside = 0.62f;

    public required InventoryPetDetailAuraUI aura;
    public required PetPortrait avatar;
    public required Component plus;
    public required StarsHelper stars;
    public required Stack plate;
    public required Picture element;
    public required Label petName, level;

    /// <param name="scale">Of the pet.</param>
    public static PetStand Stand(float scale = 1)
    {
        // Beside a ship the longest names would reach over the screen's edge.
        var letters = Styles.Small with { Size = scale < 1 ? 24 : 28, Color = Color.White };
        return Pane(
            InventoryPetDetailAuraUI.Aura(360 * scale).Centre().Top(-16 * scale).As(out var aura),
            Image("ui/parts/cell-empty").Size(150 * scale).Centre().Top(96 * scale).As(out var plus),
            Make(new PetPortrait()).Size(250 * scale).Centre().Top(30 * scale).As(out var avatar),
            Stars(44 * scale).Centre().Top(270 * scale).As(out var stars),
            Row(0, Pill(Palette.Night.Fade(0.8f), 60,
                Icon("fire", 40).As(out var element),
                Text("", letters).As(out var name),
                Text("", letters with { Color = Palette.Level }).As(out var level)).Padded(12, 0, 18, 0)).Packed(Side.Middle).Across().Top(322 * scale).As(out var plate)).Size(Width, 322 * scale + 78)
        .With(new PetStand { aura = aura, avatar = avatar, plus = plus, stars = stars, plate = plate, element = element, petName = name, level = level });
    }

    protected override void OnEnable() => avatar.Rect.Bob(BobHeight, BobSeconds);

    public void Show(PetDetail? pet)
    {
        foreach (Component part in (Component[])[aura, avatar, plate]) part.SceneObject.SetActive(pet is not null);
        plus.SceneObject.SetActive(pet is null);
        stars.Show(pet?.levelEvolution ?? 0);
        if (SceneObject.Get<Button>() is { } button) button.Figure = pet is null ? (RectTransform)plus.Transform : null;
        if (pet is null) return;
        avatar.sprite = pet.Picture;
        aura.ChangeElement(pet.element);
        element.sprite = $"ui/icons/{pet.element}";
        (petName.text, level.text) = (pet.myInfo.PetName, Texts.Get("MountPetDetail/LVPet", pet.level));
    }
}
