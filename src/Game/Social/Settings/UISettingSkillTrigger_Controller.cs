using Halvane.Game.Battle;

namespace Halvane.Game;

/// <summary>
/// Whether a tap anywhere fires the special skill, or two, or only its button. That is for ships with mana: others would lose a potion
/// by mistake.
/// </summary>
public sealed class UISettingSkillTrigger_Controller : ScreenPart
{
    static readonly TriggerConditionSkillInGame[] Ways = Enum.GetValues<TriggerConditionSkillInGame>();

    /// <summary>One toggle for each of the ways.</summary>
    public required ToggleGroup toggleGroup;

    public required Label[] names;

    static DataManager Player => DataManager.Instance;

    public static UISettingSkillTrigger_Controller Part()
    {
        var names = Array.ConvertAll(Ways, static _ => Text("", Styles.Small.Centred()).Fill(8));
        return Row(18, [.. names.Select(static name => (Part)UISettingConfiguration_Controller.Choice(160, name))]).With(new ToggleGroup()).As(out var ways)
            .With(new UISettingSkillTrigger_Controller { toggleGroup = ways, names = names });
    }

    protected override void OnCreate() => toggleGroup.Chosen = static way =>
    {
        Player.triggerConditionSkillInGame = (TriggerConditionSkillInGame)way;
        GameSetting.FireOnChangeTriggerSkillCondition();
    };

    public void Refresh()
    {
        foreach (var (label, way) in names.Zip(Ways)) label.text = Texts.Get($"Setting/{way}");
        toggleGroup.Choose((int)Player.triggerConditionSkillInGame, tells: false);
    }
}
