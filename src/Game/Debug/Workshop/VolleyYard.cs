using Halvane.Game.Battle;

namespace Halvane.Game.Debug.Workshop;

/// <summary>Attacks to be looked at: every shot of the enemies, then fans, rings, formations, beams and warnings, again and again.</summary>
public sealed class VolleyYard : Component
{
    static readonly VirtualBulletBaseData[] Shots =
    [
        EnemyShots.SmallOrb, EnemyShots.Orb, EnemyShots.LargeOrb, EnemyShots.HugeOrb, EnemyShots.Pearl, EnemyShots.Needle, EnemyShots.Thorn, EnemyShots.Seed,
        EnemyShots.Petal, EnemyShots.Crescent, EnemyShots.Wave, EnemyShots.Puff, EnemyShots.Blot, EnemyShots.Note, EnemyShots.Card, EnemyShots.Ring,
        EnemyShots.Split, EnemyShots.StarSpit, EnemyShots.Star, EnemyShots.Cog, EnemyShots.Boomerang, EnemyShots.Wax, EnemyShots.Bomb,
    ];

    static readonly VirtualBulletGroupData Wheel = new()
    {
        baseSpeed = 2, lifetime = 2.5f, baseRotationSpeed = 120,
        nestedBullets = [.. Enumerable.Range(0, 8).Select(i => new NestedBulletData(EnemyShots.Petal, VirtualBulletHelper.Towards(i * 45) * 0.6f, i * 45))],
    };

    static readonly VirtualGunShootTemplate[] Attacks =
    [
        new([.. Shots.Select((shot, i) => Volley.One(shot) with { localPosition = new(i % 8 * 0.7f - 2.45f, -i / 8 * 0.9f) })]),
        new(Volley.Fan(EnemyShots.Wax, bullets: 5, degrees: 100), Volley.Ring(EnemyShots.Orb, bullets: 18) with { delayBeforeShoot = 0.4f }, Volley.Ring(EnemyShots.SmallOrb, bullets: 24, every: 0.03f)),
        new(Volley.One(Wheel), Volley.Block(EnemyShots.Needle, columns: 5, rows: 3, spacing: 0.5f) with { delayBeforeShoot = 1 }),
        new(Volley.One(EnemyShots.Beam, angle: 20), Volley.One(EnemyShots.Beam, angle: -20) with { delayBeforeShoot = 0.5f }),
        new(
            Volley.One(new VirtualCircleWarnZoneData { lifetime = 1.5f }) with { localPosition = new(-1.4f, 3) },
            Volley.One(new VirtualLinearWarnZoneData { lifetime = 1.5f, fillMode = VirtualLinearWarnZoneData.FillMode.GrowAlongLength }) with { localPosition = new(1.4f, 0) }),
    ];

    public static readonly Template Scene = new("Scenes/Volleys", () =>
    {
        var yard = GamePlayScene.Build(new EmptyBattle());
        yard.Add(Skies.Chapter01.Build());
        var gun = new HVEnemyVirtualGun { templates = [.. Attacks], speedMultiplier = 0.5f };
        yard.Add(new SceneObject("Gun", at: new(0, 3.6f, 0), heading: 180) { gun, new VolleyYard { gun = gun } });
        return yard;
    });

    public required HVEnemyVirtualGun gun;

    protected override void OnStart() => StartRoutine(Show());

    async Routine Show()
    {
        for (var i = 0; ; i++)
        {
            _ = gun.Shoot(i % Attacks.Length);
            await Seconds(3);
        }
    }
}
