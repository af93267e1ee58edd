using Halvane.Engine.Screens;
using Halvane.Framework;
using Halvane.Game.Battle;
using Element = Halvane.Game.Battle.ICharacterController.Element;

namespace Halvane.Game;

/// <summary>What the game can show and tell of the bosses whom campaigns stage.</summary>
public sealed class HvBossInfoService : IBossInfoService, IBossRoster
{
    const int First = 1001, Last = 1099;

    /// <summary>Larger than in battle, where he shares the screen with others.</summary>
    const float Zoom = 1.5f;

    public bool Has(int bossId) => BossThreatGameplay.Has(bossId);

    public string? GetName(int bossId) => KindOf(bossId) is { } kind && $"Foe/{kind}/Name" is var term && Texts.Has(term) ? Texts.Get(term) : null;

    public string? GetImage(int bossId) => InfoOf(bossId)?.avatar;

    public SceneObject? CreateBossView(int bossId, RectTransform frame) => Stage(bossId, frame, Zoom);

    public static SceneObject? Stage(int bossId, RectTransform frame, float zoom)
    {
        if (KindOf(bossId) is not { } kind || BodyOf(kind) is not { } template) return null;
        // Only its body: without a fight it never shoots.
        var boss = template.Build().Need<ScriptedEnemyController>();
        var (body, moves) = (boss.ModelTransform.SceneObject, boss.myAnimator!);
        body.SetParent(null, keepPlace: false);
        if (Screens.Current.movesLittle) moves.speed = 0;
        var puppet = Ui.Make(new Puppet { zoom = zoom }).Fill();
        frame.SceneObject.Add(puppet.SceneObject);
        puppet.Show(body);
        return puppet.SceneObject;
    }

    public SceneObject? CreateBossEffect(int bossId, RectTransform frame)
    {
        if (InfoOf(bossId)?.element is not { } element || element == Element.unknown) return null;
        return frame.SceneObject.Add(Ui.Pane().Fill().With(new ElementWeather { element = element }).SceneObject);
    }

    public string? GetRecommendedIcon(int bossId) => GameInformation.instance.MonsterInfo.GetAvatarForElement(InfoOf(bossId)?.element ?? Element.unknown);

    public bool ShowInfo(int bossId)
    {
        if (!DataManager.IsInited) return false;
        var own = DataManager.Instance.mountData.currentMountDetail.element;
        PopupManager.Instance.CreatePopupStageInfoAsync(new(), new(own, Element.unknown, MathF.Round(StageElementInfo.ELEMENT_ADVANCE_DEFAULT * 100)), PopupStageInfo.ETab.Element, "Leaderboard/Info");
        return true;
    }

    /// <summary>Variants are numbered like those whom they vary.</summary>
    public static int BaseBossId(int bossId) => bossId is > 5000 and <= 5099 or > 6000 and <= 6099 ? bossId % 1000 + 1000 : bossId;

    /// <summary>Sevenforge by itself is only its last pot.</summary>
    static Template? BodyOf(IEnemyController.TypeEnemy kind) => kind == IEnemyController.TypeEnemy.Boss06 ? Bosses.BigWheel : Template.FindOrNull($"Bosses/{kind}");

    static IEnemyController.TypeEnemy? KindOf(int bossId) => BaseBossId(bossId) is var id and >= First and <= Last ? (IEnemyController.TypeEnemy)id : null;

    static MonsterInfoItem? InfoOf(int bossId) => KindOf(bossId) is { } kind ? GameInformation.instance.MonsterInfo.FindByMonsterID(kind) : null;
}
