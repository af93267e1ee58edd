using Halvane.Game.Battle;

namespace Halvane.Game.Debug.Workshop;

/// <summary>A ship goes through all that can happen to it, over and over.</summary>
public sealed class ShipPage : Component
{
    public static readonly Showcase Showcase = new("Ships", APage: 1, static () => from ship in GameInformation.instance.MountMasterConfig.listShip where ship.canEnable select $"{ship.mountType}",
        static ships => ShootingRange.With(new ShipPage { kind = Enum.Parse<IMountInfo.MountType>(ships[0]) }));

    public required IMountInfo.MountType kind;

    protected override void OnStart() => StartRoutine(async () =>
    {
        var ship = await ShootingRange.BringShip(new(0, -2.8f), kind);
        // Tobrek brings it back.
        GamePlayManager.Instance.letsMrTobrekHelpToRevive = true;
        for (var x = -1; x <= 1; x++) StartRoutine(Target.Keep(new(x * 1.7f, 2.5f), health: 5000));
        (string Name, float Seconds, Action Act)[] moments =
        [
            ("Its gun", 1.5f, static () => { }),
            ("Its skill", 4, ship.currentActiveSpecialSkill is { } skill ? () => StartRoutine(Fill(skill)) : ship.SetUpSkill),
            ("Super shot", 3, ship.GetItemWeaponSuperShot),
            ("Dual gun", 2, ship.GetItemDualGun),
            ("Double score", 1.5f, ship.GetItemDoubleScore),
            ("A level", 1.5f, () => ship.GetItemLevelUp(1, 1)),
            ("A gun item", 1.5f, ship.GetItemGun),
            ("Slow guns", 2, ship.SetUpShotSlowly),
            ("A hit", 3, ship.SetUpHitByEnemy),
            ("It falls", 6, ship.SetUpDie),
        ];
        var caption = SceneObject.Add(ShootingRange.Caption("", new(0, 4.7f))).Need<TextRenderer>();
        for (var i = 0; ; i = (i + 1) % moments.Length)
        {
            caption.text = moments[i].Name;
            moments[i].Act();
            await Seconds(moments[i].Seconds);
        }
    });

    /// <summary>Lets a skill that feeds on mana rise to its top, and go off.</summary>
    static async Routine Fill(SpecialSkillController skill)
    {
        foreach (var level in skill.GunLevels)
        {
            skill.UpdateLevel(level.ManaCount, force: false);
            await Wait.Seconds(0.6f);
        }
        skill.ShootAllGuns(force: true);
        skill.UpdateLevel(0, force: false);
    }
}
