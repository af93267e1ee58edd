namespace Halvane.Game;

/// <summary>What is special about a stage, a row for each.</summary>
public sealed class UIStageEffectsList : ScreenPart
{
    public required Stack _transformRowHolder;

    public bool IsEmpty => _transformRowHolder.SceneObject.Children.Count == 0;

    public static UIStageEffectsList View() =>
        Column(18).Padded(8, 30, 8, 12).As(out var rows).With(new UIStageEffectsList { _transformRowHolder = rows });

    public void Init(MapInfo map)
    {
        if (map.styleMap != MapInfo.StyleMap.Normal) SpawnRow("info", $"Dungeons/{map.styleMap}_Description");
        foreach (var (icon, text) in PerksOf(map)) SpawnRow(icon, text);
    }

    /// <summary>What a stage's monsters have ahead of others, each with its sign.</summary>
    public static IEnumerable<(string Icon, string Text)> PerksOf(MapInfo map)
    {
        if (map.armoredMonster) yield return ("icons/status/Shield", "Dungeons/Trial_ArmoredMonster_Description");
        if (map.boostElemental) yield return ("up", "Dungeons/Trial_ElementalIncrease_Description");
        if (map.increasePoisonResistance) yield return ("icons/status/poisoned", "Dungeons/Trial_ResistancePoison_Description");
        if (map.increaseResistanceCold) yield return ("icons/status/slowed", "Dungeons/Trial_ResistanceFreeze_Description");
    }

    void SpawnRow(string icon, string text) => _transformRowHolder.Holds(
        Row(24, new Picture { sprite = "ui/parts/row" }, Icon(icon, 84), Text(Texts.Get(text), Styles.Body.Wrapped()).Wide()).Padded(26, 18, 30, 28));
}
