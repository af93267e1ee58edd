using Halvane.Game.Battle;
using static Halvane.Game.Battle.GameSetting;

namespace Halvane.Game;

/// <summary>Who will fly a stage: the ship and its pets. Taps on them lead to where they are changed and raised.</summary>
public sealed class UIPanelMapTeamInfoDetails : ScreenPart
{
    public required UIPanelMapAvatarMount _avatarMount;
    public required UIPanelMapAvatarPet _avatarPetLeft, _avatarPetRight;

    public int CurrentMapIndex { get; set; }

    public GamePlayMode CurrentGameplayMode { get; set; }

    public MapInfo CurrentMapInfo { get; set; } = new();

    public static UIPanelMapTeamInfoDetails View() =>
        Row(16,
            UIPanelMapAvatarMount.View().Wide().As(out var ship),
            UIPanelMapAvatarPet.View().As(out var left),
            UIPanelMapAvatarPet.View().As(out var right))
        .With(new UIPanelMapTeamInfoDetails { _avatarMount = ship, _avatarPetLeft = left, _avatarPetRight = right });

    /// <param name="isLent">The stage lends the ship.</param>
    public void InitTeamInfo(int mapIndex, MapInfo map, GamePlayMode playMode, MountDetail ship, bool isLent, GameplayPenaltyData? penalty)
    {
        (CurrentMapIndex, CurrentMapInfo, CurrentGameplayMode) = (mapIndex, map, playMode);
        var pets = DataManager.Instance.petData;
        _avatarMount.Load(ship, isLent, map, penalty);
        MessageBroker.Default.Publish(new MsgRequestHideNoticeBadge(_avatarMount.RectMountArea));
        // Where pets are to be freed, or nobody shoots, one's own stay at home.
        var flyAlong = map.TakesPets;
        _avatarPetLeft.Load(flyAlong ? pets.currentPetOnLeftDetail : null);
        _avatarPetRight.Load(flyAlong ? pets.currentPetOnRightDetail : null);
        var canChange = !StepByStepTutorialController.IsDisabledChangingFormation;
        _avatarMount.cell.Tapped = _avatarMount._objectUnderpowerIcon.Tapped = canChange ? TriggerUpgradeMount : null;
        _avatarPetLeft.cell.Tapped = _avatarPetRight.cell.Tapped = canChange ? TriggerUpgradePet : null;
    }

    public void TriggerUpgradeMount() => MessageBroker.Default.Publish(new MsgRequestClickMountInPanelMapDetails(CurrentGameplayMode, CurrentMapIndex, null));

    public void TriggerUpgradePet() => MessageBroker.Default.Publish(new MsgRequestClickPetInPanelMapDetails(CurrentGameplayMode, CurrentMapIndex, null));
}
