using static Halvane.Game.IMountInfo;
using static Halvane.Game.IPetInfo;

namespace Halvane.Game.Debug.Lab;

/// <summary>One of several: its name, its picture if it has one, and what comes of it.</summary>
public sealed record Choice(string Name, string? Picture, Action Chosen);

/// <summary>The lists from which a test is put together. Each closes with the choice.</summary>
public static class TestGamePlay_List
{
    const int MostAtAGlance = 24;

    /// <param name="above">What else can be set there.</param>
    public static void Show(string title, IEnumerable<Choice> choices, params ReadOnlySpan<Part> above)
    {
        var all = choices.ToArray();
        var popup = Popup(title, Wide, Column(12).Holds(above).As(out var head), Space(12), Scroll(Grid(3, 14).As(out var grid)).Height(1240));
        if (all.Length > MostAtAGlance)
        {
            var search = Entry("Search");
            search.Changed = List;
            head.Holds(search);
        }
        List("");
        Popups.Open(popup.SceneObject);

        void List(string wanted)
        {
            grid.Emptied();
            foreach (var choice in all.Where(one => one.Name.Contains(wanted, StringComparison.OrdinalIgnoreCase)))
                grid.Holds(CardOf(choice, () =>
                {
                    popup.Close();
                    choice.Chosen();
                }));
        }
    }

    public static void OfShips(Action<MountType> onFinished) => Show("Ships",
        from ship in GameInformation.instance.MountMasterConfig.listShip
        where ship.canEnable
        select new Choice(ship.MountName, (ship.GetModelInfo(4) ?? ship.GetModelInfo(0))?.Sprite, () => onFinished(ship.mountType)));

    /// <summary>All that can fly, and first of all nobody.</summary>
    public static void OfPets(Action<PetType> onFinished) => Show("Pets",
    [
        new("None", null, () => onFinished(PetType.None)),
        .. from pet in GameInformation.instance.PetMasterConfig.ListPetData
           where pet.petType is not (PetType.PetFoodExp or PetType.PetFoodSkill)
           select new Choice($"{pet.PetName}_{pet.petType}", pet.BaseModelInfo?.Avatar, () => onFinished(pet.petType)),
    ]);

    static Button CardOf(Choice choice, Action chosen) => choice.Picture is { } picture
        ? Make(new Button { Tapped = chosen },
            [Card(Image(picture).Size(150).Centre().Top(12), Text(choice.Name, Styles.Small.Centred().Wrapped() with { Size = 25 }).Across(8, 8).Top(166)).Fill()]).Height(240)
        : Quiet(choice.Name, chosen).Letters(28).Height(84);
}
