namespace Halvane.Game;

/// <summary>A pet that flies along; without one there is nothing to see.</summary>
public sealed class UIPanelMapAvatarPet : ScreenPart
{
    public required ShipCell cell;

    public static UIPanelMapAvatarPet View() =>
        ShipCell("pets/Pet_00", Grade.R, "fire", 1, 158).As(out var cell).With(new UIPanelMapAvatarPet { cell = cell });

    public void Load(PetDetail? pet)
    {
        SceneObject.SetActive(pet is not null);
        if (pet is not null) cell.Show(pet.Picture, pet.Frame, $"{pet.element}", pet.level);
    }
}
