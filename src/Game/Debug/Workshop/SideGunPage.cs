using Halvane.Game.Battle;

namespace Halvane.Game.Debug.Workshop;

/// <summary>A ship gets a side gun, and then one of its kind more, up to its last level.</summary>
public sealed class SideGunPage : Component
{
    const int Levels = 3;
    const float SecondsALevel = 6;

    public static readonly Showcase Showcase = new("SideGuns", APage: 1,
        static () => from item in Template.All where item.Path.StartsWith(Folder) && item.Prototype.Get<ItemSubGunPowerUpController>() is not null orderby item.Path select item.Path[Folder.Length..],
        static guns => ShootingRange.With(new SideGunPage { item = Template.Find(Folder + guns[0]) }));

    const string Folder = "Items/";

    public required Template item;

    protected override void OnStart() => StartRoutine(async () =>
    {
        var ship = await ShootingRange.BringShip(new(0, -2.8f), IMountInfo.MountType.Pellit_00);
        for (var x = -1; x <= 1; x++) StartRoutine(Target.Keep(new(x * 1.7f, 2.5f - MathF.Abs(x)), health: 5000));
        var caption = SceneObject.Add(ShootingRange.Caption("", new(0, 4.7f))).Need<TextRenderer>();
        for (var level = 1; level <= Levels; level++)
        {
            caption.text = $"Level {level}";
            item.Prototype.Need<ItemSubGunPowerUpController>().ItemFunction(ship);
            await Seconds(SecondsALevel);
        }
    });
}
