using Halvane.Game.Battle;
using Element = Halvane.Game.Battle.ICharacterController.Element;
using Status = Halvane.Game.StageElementInfo.ElementStatus;

namespace Halvane.Game;

/// <summary>One of a stage's enemies. A boss is larger, and says so when its element is the better or the worse one.</summary>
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
            Icon("up", 52).Left(-4).Top(0).Hidden().As(out var element)]).As(out var button)
        .With(new UIMonsterAvatarController { button = button, _imageAvatar = avatar, _imageBadge = badge, _imageBossLabel = boss, _imageElement = element });

    /// <summary>Shows an enemy; one that nobody has drawn leaves it as it was.</summary>
    public void SetData(IEnemyController.TypeEnemy monsterType)
    {
        if (GameInformation.instance.MonsterInfo.FindByMonsterID(monsterType) is not { } monster) return;
        IsBossAvatar = monster.isBoss;
        (_imageAvatar.sprite, button.Tapped) = (monster.avatar, null);
        _imageBadge.SceneObject.SetActive(monster.element != Element.unknown);
        _imageBadge.sprite = $"ui/icons/{monster.element}";
        _imageBossLabel.SceneObject.SetActive(monster.isBoss);
        _imageElement.SceneObject.Deactivate();
    }

    /// <summary>Marks a boss whose element beats the ship's, or is beaten by it; a tap tells what that means.</summary>
    public void SetBossElementBonusInfo(StageElementInfo match)
    {
        if (!IsBossAvatar || match.GetElementStatus() is var status && status == Status.Neutral) return;
        var isStronger = status == Status.Decrease;
        _imageElement.SceneObject.Activate();
        _imageElement.Transform.Heading = isStronger ? 0 : 180;
        _imageElement.color = isStronger ? "#d4233c" : Palette.Tick;
        button.Tapped = () => PopupManager.Instance.CreatePopupInfoAutoPosition(_imageAvatar.Rect, Texts.Get("StageDetails/Elements"),
            Texts.Get(isStronger ? "StageDetails/ElementHurts" : "StageDetails/ElementHelps", match.GetBaseTermTranslationElement(), match.DamageAdvantage));
    }
}
