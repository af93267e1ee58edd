using Halvane.Engine.Screens;
using Halvane.Framework;
using Halvane.Game.Battle;
using Element = Halvane.Game.Battle.ICharacterController.Element;

namespace Halvane.Game;

/// <summary>What the game can show and tell of the bosses whom campaigns stage.</summary>
public sealed class HvBossInfoService : IBossInfoService, IBossRoster
{
    const int First = 1001, Last = 1099, Kinds = 1000;

    public bool Has(int bossId) => BossThreatGameplay.Has(bossId);

    public string? GetName(int bossId) => BaseBossId(bossId) is var id and >= First and <= Last && $"Foe/{(IEnemyController.TypeEnemy)id}/Name" is var term && Texts.Has(term) ? Texts.Get(term) : null;

    public string? GetImage(int bossId) => BaseBossId(bossId) is var id and >= First and <= Last ? $"bosses/Boss{id - Kinds:00}" : null;

    /// <summary>The picture says it all: bosses move in battles only.</summary>
    public Task<SceneObject?> CreateBossViewAsync(int bossId, RectTransform frame, CancellationToken cancellation = default) => Task.FromResult<SceneObject?>(null);

    public SceneObject? CreateBossEffect(int bossId, RectTransform frame) => null;

    public string? GetRecommendedIcon(int bossId) => ElementOf(bossId) is not Element.unknown and var element ? $"ui/icons/{new StageElementInfo(Element.unknown, element, 0).GetRecommendElement()}" : null;

    public bool ShowInfo(int bossId)
    {
        if (ElementOf(bossId) is not Element.unknown and var element || ServiceLocator.TryGet<IInfoPopupService>(out _) is false) return false;
        return false;
    }

    /// <summary>Variants are numbered like those whom they vary.</summary>
    public static int BaseBossId(int bossId) => bossId is > 5000 and <= 5099 or > 6000 and <= 6099 ? bossId % 1000 + Kinds : bossId;

    static Element ElementOf(int bossId) => Element.unknown;
}
