namespace Halvane.Game;

/// <summary>Who waits on a stage: its enemies stand in its scenery.</summary>
public sealed class UIPanelMapMonsterInfoDetails : ScreenPart
{
    const float Gap = 10, Room = 872, Largest = 1.5f, Tallest = 180;

    public required Stack _avatarHolder;

    /// <summary>The first one made shows the first enemy, and stands last in the row.</summary>
    readonly List<UIMonsterAvatarController> _listMonsterAvatars = new(6);

    public static UIPanelMapMonsterInfoDetails View() =>
        Pane(Row(Gap).Packed(Side.Middle).Across(16, 16).Top(50).Height(180).As(out var avatars)).Fill()
        .With(new UIPanelMapMonsterInfoDetails { _avatarHolder = avatars });

    public void GenerateAvatars(int count)
    {
        while (_listMonsterAvatars.Count < count)
        {
            var avatar = UIMonsterAvatarController.Avatar().Hidden();
            _avatarHolder.SceneObject.Add(avatar.SceneObject).Index = 0;
            _listMonsterAvatars.Add(avatar);
        }
    }

    public void InitMonsterInfo(MapInfo map, StageElementInfo match)
    {
        GenerateAvatars(map.listEnemyInfo.Count);
        foreach (var (avatar, enemy) in _listMonsterAvatars.Showing(map.listEnemyInfo)) avatar.SetData(enemy.monsterType, match);
        FitIn([.. _listMonsterAvatars.Where(avatar => avatar.SceneObject.IsSwitchedOn)]);
    }

    /// <summary>Warns of the last boss if the ship's element is the wrong one for it.</summary>
    public void ShowElementWarning(Battle.GameSetting.GamePlayMode playMode, StageElementInfo match)
    {
        if (match.CanShowElementWarning(playMode)) _listMonsterAvatars.FindLast(avatar => avatar.IsActive && avatar.IsBossAvatar)?.SetBossElementBonusInfo(match);
    }

    /// <summary>The fewer there are, the larger they stand.</summary>
    static void FitIn(List<UIMonsterAvatarController> avatars)
    {
        if (avatars.Count == 0) return;
        var size = Math.Min(Math.Min(Largest, Tallest / avatars.Max(avatar => avatar.Side)), (Room - Gap * avatars.Count) / avatars.Sum(avatar => avatar.Side));
        foreach (var avatar in avatars) avatar.Size(MathF.Round(avatar.Side * size));
    }
}
