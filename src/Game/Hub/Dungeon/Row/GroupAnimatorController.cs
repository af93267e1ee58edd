namespace Halvane.Game;

/// <summary>A row of figures on a screen of the Dungeon. They come up together, then each has a turn, and after a rest it begins again.</summary>
public sealed class GroupAnimatorController : ScreenPart
{
    const float OpeningSeconds = 0.1f, RestSeconds = 3;

    /// <summary>Who stands in the row for an element.</summary>
    public sealed record Config(int Element, PlaceHolderDungeon[] PlaceHolderForDungeons);

    public required IReadOnlyList<Config> _config;
    public required AnimatorItem[] _animatorItem;

    /// <summary>The seconds between two turns.</summary>
    public float _delayBetween = 8;

    Routine loop;

    /// <summary>One with monsters of each element.</summary>
    public static GroupAnimatorController Row()
    {
        const float side = 190;
        AnimatorItem[] places = [AnimatorItem.Place(side), AnimatorItem.Place(side), AnimatorItem.Place(side), AnimatorItem.Place(side)];
        return Ui.Row(24, [.. places.Select(static place => (Part)place)]).Height(side).With(new GroupAnimatorController
        {
            _animatorItem = places, _delayBetween = 2,
            _config = [Of(Battle.ICharacterController.Element.fire, 1, 2, 6, 17), Of(Battle.ICharacterController.Element.wood, 4, 8, 3, 13),
                Of(Battle.ICharacterController.Element.water, 5, 12, 7, 10)],
        });
    }

    static Config Of(Battle.ICharacterController.Element element, params int[] monsters) =>
        new((int)element, [.. monsters.Select(static number => new PlaceHolderDungeon { picture = $"monsters/Monster_{number:00}", bounces = true })]);

    /// <summary>Begins with the figures of an element; without any of its own, those that are there stay.</summary>
    public void SetUp(int element)
    {
        if (_config.FirstOrDefault(config => config.Element == element) is { } row)
            foreach (var (place, figure) in _animatorItem.Zip(row.PlaceHolderForDungeons)) place.LoadUI(figure);
        loop.Stop();
        if (IsActive) StartRoutine(loop = Loop());
    }

    public void Stop()
    {
        loop.Stop();
        foreach (var place in _animatorItem) place.Clear();
    }

    protected override void OnDisable() => Stop();

    void PlayAllAnimStart()
    {
        foreach (var place in _animatorItem) place.PlayStart();
    }

    async Routine PlayAllAnimSequentially()
    {
        foreach (var place in _animatorItem)
        {
            place.PlayRun();
            await Seconds(_delayBetween);
        }
    }

    async Routine Loop()
    {
        while (true)
        {
            PlayAllAnimStart();
            await Seconds(OpeningSeconds);
            await PlayAllAnimSequentially();
            await Seconds(RestSeconds);
        }
    }
}
