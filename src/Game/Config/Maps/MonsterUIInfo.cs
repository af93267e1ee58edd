using Halvane.Game.Battle;
using Element = Halvane.Game.Battle.ICharacterController.Element;

namespace Halvane.Game;

/// <summary>How screens show the monsters and bosses.</summary>
public sealed class MonsterUIInfo
{
    public List<MonsterInfoItem> monsterInfos = [];

    public MonsterInfoItem? FindByMonsterID(IEnemyController.TypeEnemy monsterType) => monsterInfos.Find(item => item.monsterType == monsterType);

    /// <summary>The sign of a portrait's element.</summary>
    public string? GetAvatarForElement(Element element) => element == Element.unknown ? null : $"ui/icons/{element}";
}

/// <summary>A monster or boss as screens show it.</summary>
public sealed class MonsterInfoItem
{
    public bool isBoss;
    public IEnemyController.TypeEnemy monsterType;
    public Element element;

    /// <summary>Its picture.</summary>
    public string avatar = "";
}
