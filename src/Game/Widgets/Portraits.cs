using Halvane.Game.Battle;

namespace Halvane.Game;

/// <summary>What surrounds a pet or a ship that is shown in large.</summary>
public static class Portraits
{
    /// <summary>The sky of an element, for whoever belongs to it.</summary>
    /// <param name="seconds">How long the one before takes to give way to it.</param>
    public static void ChangeSky(Picture sky, ICharacterController.Element element, float seconds = 0)
    {
        var (sprite, color) = (sky.sprite, sky.color);
        sky.sprite = element == ICharacterController.Element.fire ? "ui/scenes/ember" : "ui/scenes/dawn";
        sky.color = element == ICharacterController.Element.wood ? "#d2ffc4" : Color.White;
        if (seconds <= 0 || (sprite, color) == (sky.sprite, sky.color)) return;
        var before = Make(new Picture { sprite = sprite, color = color }).Fill();
        sky.SceneObject.Add(before.SceneObject).Index = 0;
        before.FadeTo(0, seconds).InRealTime().Then(before.SceneObject.Destroy);
    }

    public static Stack NamePlate(MountDetail ship) => NamePlate(ship.Frame, ship.element, ship.myInfo.MountName, ship.LevelEvolution);

    public static Stack NamePlate(PetDetail pet) => NamePlate(pet.Frame, pet.IsFood ? null : pet.element, pet.myInfo.PetName, pet.levelEvolution);

    static Stack NamePlate(Grade grade, ICharacterController.Element? element, string name, int stars)
    {
        var plate = Pill(Palette.Night.Fade(0.82f), 92, Rank(grade, 32)).Spaced(11).Padded(24, 0, 20, 0).Width(760);
        if (element is not null) plate.Holds(Icon($"{element}", 56));
        plate.Holds(Text(name, Styles.Heading with { Size = 44, Color = Color.White }).Wide());
        for (var i = 0; i < 5; i++) plate.Holds(Icon(StarOf(i, stars), 40));
        return plate;
    }

    /// <summary>Five stars stand in a row; more than that turn the first ones into others.</summary>
    static string StarOf(int place, int stars) => place < stars - 5 ? "star-extra" : place < stars ? "star" : "star-empty";
}
