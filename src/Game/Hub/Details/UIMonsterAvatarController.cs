using Halvane.Game.Battle;
using Element = Halvane.Game.Battle.ICharacterController.Element;
using Status = Halvane.Game.StageElementInfo.ElementStatus;

namespace Halvane.Game;

/// <summary>One of a stage's enemies. A tap tells who that is; a boss is larger, and marked when its element beats the ship's.</summary>
public sealed class UIMonsterAvatarController : ScreenPart
{
    const float BossSide = 176, MonsterSide = 118;

    public required Button button;
    public required Picture _imageAvatar, _imageBadge, _imageElement;
    public required Stack _imageBossLabel;

    public float Side => IsBossAvatar ? BossSide : MonsterSide;

    public bool IsBossAvatar { get; private set; }

    public static UIMonsterAvatarController Avatar() =>
        Make(new Button(), [
            Image("monsters/Monster_01").Fill().As(out var avatar),
            Icon("fire", 40).Right(0).Bottom(0).As(out var badge),
            Pill("#a82038", 34, Text(Texts.Get("StageDetails/Boss"), Styles.Small with { Size = 24, Color = Color.White })).Padded(12, 0, 12, 0).Centre().Bottom(-8).As(out var boss),
            Icon("up", 52).Tinted("#d4233c").Left(-4).Top(0).Hidden().As(out var element)]).As(out var button)
        .With(new UIMonsterAvatarController { button = button, _imageAvatar = avatar, _imageBadge = badge, _imageBossLabel = boss, _imageElement = element });

    /// <summary>Shows an enemy; one that nobody has drawn leaves it as it was.</summary>
    /// <param name="match">How its element and the ship's get on, which matters for a boss.</param>
    public void SetData(IEnemyController.TypeEnemy monsterType, StageElementInfo match = default)
    {
        if (GameInformation.instance.MonsterInfo.FindByMonsterID(monsterType) is not { } monster) return;
        IsBossAvatar = monster.isBoss;
        _imageAvatar.sprite = monster.avatar;
        // Harder ones of a kind look the same, and are known by the same name.
        var kind = monster.avatar.Split('/')[^1];
        button.Tapped = () => PopupManager.Instance.CreatePopupInfoAutoPosition(
            _imageAvatar.Rect, Texts.Get($"Foe/{kind}/Name"), Texts.Get($"Foe/{kind}/Text"), monster.isBoss ? Effect(match) : "", haveNotePrefix: false);
        _imageBadge.SceneObject.SetActive(monster.element != Element.unknown);
        _imageBadge.sprite = $"ui/icons/{monster.element}";
        _imageBossLabel.SceneObject.SetActive(monster.isBoss);
        _imageElement.SceneObject.Deactivate();
    }

    /// <summary>Marks a boss whose element beats the ship's.</summary>
    public void SetBossElementBonusInfo(StageElementInfo match) => _imageElement.SceneObject.SetActive(IsBossAvatar && match.GetElementStatus() == Status.Decrease);

    static string Effect(StageElementInfo match) => match.GetElementStatus() switch
    {
        Status.Increase => Texts.Get("StageDetails/ElementHelps", match.GetBaseTermTranslationElement(), match.DamageAdvantage),
        Status.Decrease => Texts.Get("StageDetails/ElementHurts", match.GetBaseTermTranslationElement(), match.DamageAdvantage),
        _ => "",
    };
}
