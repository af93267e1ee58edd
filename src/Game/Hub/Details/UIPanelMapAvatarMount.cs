using Halvane.Game.Battle;

namespace Halvane.Game;

/// <summary>The ship that will fly a stage, with a warning if it is below the stage's level.</summary>
public sealed class UIPanelMapAvatarMount : ScreenPart
{
    public required ShipCell cell;
    public required Picture pilot;
    public required Label _txtName, rules;
    public required Stack lent;
    public required Button _objectUnderpowerIcon;

    /// <summary>Where news of the ship hang.</summary>
    public RectTransform RectMountArea => cell.Rect;

    public static UIPanelMapAvatarMount View() =>
        Row(22,
            ShipCell("ships/Pellit_00", Grade.R, "fire", 1, 196).As(out var cell)
                .Holds(Disc(96, "#c9d8fb").Holds(Image("people/aurelia").Size(90).Centre().Middle().As(out var pilot)).Right(-48).Bottom(48)),
            Space(16),
            Column(8,
                Text("", Styles.Section).As(out var name),
                Pill("#fbe1e4", 48, Icon("info", 38), Text(Texts.Get("StageDetails/TooWeak"), Styles.Small with { Color = Palette.Short })).With(new Button()).As(out var weak),
                Pill("#ffefc2", 48, Icon("ship", 38), Text(Texts.Get("StageDetails/LentShip"), Styles.Small)).As(out var lent),
                Text("", Styles.Note.Wrapped()).As(out var rules)).Packed(Side.Middle).Aligned(Side.Start).Wide())
        .With(new UIPanelMapAvatarMount { cell = cell, _txtName = name, pilot = pilot, _objectUnderpowerIcon = weak, lent = lent, rules = rules });

    public void Load(MountDetail ship, bool isLent, MapInfo map, GameplayPenaltyData? penalty)
    {
        cell.Show(ship.Picture, ship.Frame, $"{ship.element}", ship.level);
        pilot.sprite = ship.Pilot;
        _txtName.text = ship.myInfo.MountName;
        lent.SceneObject.SetActive(isLent);
        rules.SceneObject.SetActive(map.styleMap != MapInfo.StyleMap.Normal);
        if (map.styleMap != MapInfo.StyleMap.Normal) rules.text = Texts.Get($"Dungeons/{map.styleMap}_Description");
        _objectUnderpowerIcon.SceneObject.SetActive(penalty?.GetDifficulty(ship.level, map) > GameplayPenaltyData.EDifficulty.Easy);
    }
}
