namespace Halvane.Game;

/// <summary>Who waits on a stage: its enemies stand in its scenery, and signs say what is special about them.</summary>
public sealed class UIPanelMapMonsterInfoDetails : ScreenPart
{
    const float Gap = 10, Room = 872, Largest = 1.5f, Tallest = 180;

    public required Stack _avatarHolder, _groupAttributes;
    public required Picture _imageArmoredPerk, _imageElementIncreasePerk, _imagePoisonResistancePerk, _imageSlowResistancePerk;

    /// <summary>The first one made shows the first enemy, and stands last in the row.</summary>
    readonly List<UIMonsterAvatarController> _listMonsterAvatars = new(6);

    public static UIPanelMapMonsterInfoDetails View() =>
        Pane(
            Row(Gap).Packed(Side.Middle).Across(16, 16).Top(50).Height(180).As(out var avatars),
            Pill(Palette.Night.Fade(0.82f), 54, Perk("icons/status/Shield").As(out var armoured), Perk("up").As(out var elements), Perk("icons/status/poisoned").As(out var poison), Perk("icons/status/slowed").As(out var slow))
                .Padded(14, 0, 14, 0).Centre().Bottom(16).As(out var perks))
        .Fill()
        .With(new UIPanelMapMonsterInfoDetails
        {
            _avatarHolder = avatars, _groupAttributes = perks,
            _imageArmoredPerk = armoured, _imageElementIncreasePerk = elements, _imagePoisonResistancePerk = poison, _imageSlowResistancePerk = slow,
        });

    public void GenerateAvatars(int count)
    {
        while (_listMonsterAvatars.Count < count)
        {
            var avatar = UIMonsterAvatarController.Avatar().Hidden();
            _avatarHolder.SceneObject.Add(avatar.SceneObject).Index = 0;
            _listMonsterAvatars.Add(avatar);
        }
    }

    public void InitMonsterInfo(MapInfo map)
    {
        GenerateAvatars(map.listEnemyInfo.Count);
        foreach (var (i, avatar) in _listMonsterAvatars.Index())
        {
            avatar.SceneObject.SetActive(i < map.listEnemyInfo.Count);
            if (avatar.SceneObject.IsSwitchedOn) avatar.SetData(map.listEnemyInfo[i].monsterType);
        }
        FitIn([.. _listMonsterAvatars.Where(avatar => avatar.SceneObject.IsSwitchedOn)]);
        _imageArmoredPerk.SceneObject.SetActive(map.armoredMonster);
        _imageElementIncreasePerk.SceneObject.SetActive(map.boostElemental);
        _imagePoisonResistancePerk.SceneObject.SetActive(map.increasePoisonResistance);
        _imageSlowResistancePerk.SceneObject.SetActive(map.increaseResistanceCold);
        _groupAttributes.SceneObject.SetActive(map is { armoredMonster: true } or { boostElemental: true } or { increasePoisonResistance: true } or { increaseResistanceCold: true });
    }

    /// <summary>Warns of the last boss, if the ship's element is the wrong one for it.</summary>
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

    static Picture Perk(string icon) => Icon(icon, 40);
}
