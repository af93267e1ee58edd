namespace Halvane.Tools;

/// <summary>How strong the monsters and bosses are, and how screens show them.</summary>
sealed class MonsterTables : ITables
{
    public IEnumerable<Table> Make()
    {
        yield return new("monsters", new MonsterUIInfo
        {
            monsterInfos =
            [
                .. from monster in Roster.Monsters
                   orderby monster.Number
                   select new MonsterInfoItem { monsterType = monster.Type, element = monster.Element, avatar = $"monsters/{monster.Type}" },
                // Who comes uninvited is of no element.
                new MonsterInfoItem { monsterType = IEnemyController.TypeEnemy.EventMonster_01, avatar = "monsters/EventMonster_01" },
                .. from guard in Roster.Guards
                   from type in new[] { guard.Type, guard.HardType }
                   orderby type
                   select new MonsterInfoItem { isBoss = true, monsterType = type, element = guard.Element, avatar = $"bosses/{guard.Name}" },
            ],
        });

        yield return new("foes", new SortedDictionary<IEnemyController.TypeEnemy, FoeInfo>(
            Roster.Monsters.Select(monster => (monster.Type, Foe: Foe(monster.Class)))
                .Concat(from guard in Roster.Guards
                        from type in new[] { guard.Type, guard.HardType }
                        select (type, Foe(Balance.HealthOf(guard))))
                .Append((IEnemyController.TypeEnemy.EliteMonster, Foe(Balance.EliteHealth, Balance.HeavyWeight)))
                .Append((IEnemyController.TypeEnemy.EventMonster_01, Foe(Class.Heavy)))
                .Append((IEnemyController.TypeEnemy.Monster_MagicChest, Foe(Balance.ChestHealth, Balance.LightWeight)))
                .ToDictionary()));
    }

    static FoeInfo Foe(Class kind) => kind switch
    {
        Class.Swarm => Foe(Balance.SwarmHealth, Balance.SwarmWeight),
        Class.Light => Foe(Balance.LightHealth, Balance.LightWeight),
        Class.Shooter => Foe(Balance.ShooterHealth, Balance.ShooterWeight),
        _ => Foe(Balance.HeavyHealth, Balance.HeavyWeight),
    };

    static FoeInfo Foe(int health, float weight = 0) => new(health, weight, (int)(health * Balance.ScorePerHealth));
}
