namespace Halvane.Game;

// Pets that others grow on become lights, which fly to them one after the other.
public sealed partial class InventoryPetDetailController
{
    const float FlySeconds = 0.45f, GlowSeconds = 0.35f, RestSeconds = 1;

    /// <summary>Ends when the last one has arrived.</summary>
    public async Task PlayScarifyPetAnimation(InventoryPetDetailUpgradePetSelection chosen, Hurry hurry)
    {
        var lights = chosen.ListSelectedPetCell.Where(static place => place.pet is not null).Select(Light).ToArray();
        chosen.LetGo();
        ButtonController.main.interactable = false;
        await hurry.Rest(RestSeconds);
        var target = PlaceOf(_petBasicInfo.RectPetAvatar);
        foreach (var light in lights)
        {
            if (IsDestroyed) return;
            Sounds.Play("pets/fly");
            light.Rect.ShiftTo(target, FlySeconds).Ease(Ease.InQuad).Then(() =>
            {
                Sounds.Play("pets/eat");
                _petBasicInfo.avatar.Transform.ScaleTo(1.08f, 0.08f).Cycles(2, CycleMode.Yoyo).InRealTime();
                light.SceneObject.Destroy();
            });
            await hurry.Rest(FlySeconds / 2);
        }
        await hurry.Rest(FlySeconds / 2);
    }

    Picture Light(InventoryPetSelectedCellUI place)
    {
        var color = InventoryPetDetailAuraUI.ColorOf(place.pet!.element) ?? Color.White;
        var light = Image("effects/glows#soft").Tinted(color).Size(170).Free().Centre().Middle().Holds(Image("effects/glows#core").Size(110).Centre().Middle());
        orbs.Holds(light);
        light.Rect.Shift = PlaceOf(place.Rect);
        light.Transform.LocalScale = new(0.2f);
        light.Transform.ScaleTo(1, GlowSeconds).Ease(Ease.OutBack).InRealTime();
        return light;
    }

    /// <summary>Where something is, as seen from the middle of the screen.</summary>
    Vector2 PlaceOf(RectTransform thing) => orbs.Rect.ToLocal(thing.ToWorld(thing.Area.Centre.At(0))).XY - orbs.Rect.Area.Centre;
}
