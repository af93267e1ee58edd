namespace Halvane.Tools;

/// <summary>How screens show the monsters and bosses.</summary>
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
                   select new MonsterInfoItem { monsterType = monster.Type, element = monster.Element, avatarPath = $"monsters/{monster.Type}" },
                .. from guard in Roster.Guards
                   from type in new[] { guard.Type, guard.HardType }
                   orderby type
                   select new MonsterInfoItem { isBoss = true, monsterType = type, element = guard.Element, avatarPath = $"bosses/{guard.Name}" },
            ],
        });
    }
}
