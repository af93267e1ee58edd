using Halvane.Engine.Screens;
using Halvane.Framework;
using Halvane.Game.Battle;
using Element = Halvane.Game.Battle.ICharacterController.Element;

namespace Halvane.Game;

/// <summary>What the game can show and tell of the bosses whom campaigns stage.</summary>
public sealed class HvBossInfoService : IBossInfoService, IBossRoster
{
    const int First = 1001, Last = 1099;

    public bool Has(int bossId) => BossThreatGameplay.Has(bossId);

    public string? GetName(int bossId) => KindOf(bossId) is { } kind && $"Foe/{kind}/Name" is var term && Texts.Has(term) ? Texts.Get(term) : null;

    public string? GetImage(int bossId) => InfoOf(bossId)?.avatar;

    public SceneObject? CreateBossEffect(int bossId, RectTransform frame)
    {
        if (InfoOf(bossId)?.element is not { } element || element == Element.unknown) return null;
        return frame.SceneObject.Add(Ui.Pane().Fill().With(new ElementWeather { element = element }).SceneObject);
    }

    public string? GetRecommendedIcon(int bossId) => GameInformation.instance.MonsterInfo.GetAvatarForElement(InfoOf(bossId)?.element ?? Element.unknown);

    /// <summary>Variants are numbered like those whom they vary.</summary>
    public static int BaseBossId(int bossId) => bossId is > 5000 and <= 5099 or > 6000 and <= 6099 ? bossId % 1000 + 1000 : bossId;

    static IEnemyController.TypeEnemy? KindOf(int bossId) => BaseBossId(bossId) is var id and >= First and <= Last ? (IEnemyController.TypeEnemy)id : null;

    static MonsterInfoItem? InfoOf(int bossId) => KindOf(bossId) is { } kind ? GameInformation.instance.MonsterInfo.FindByMonsterID(kind) : null;
}
