using Halvane.Game.Battle;

namespace Halvane.Game;

/// <summary>Whether a tap anywhere fires the special skill, or two, or only its button.</summary>
public sealed class UISettingSkillTrigger_Controller : ScreenPart
{
    /// <summary>One toggle for each <see cref="TriggerConditionSkillInGame"/>, in that order.</summary>
    public required ToggleGroup toggleGroup;

    static DataManager Player => DataManager.Instance;

    public static UISettingSkillTrigger_Controller Part() =>
        Row(18, [.. Enum.GetValues<TriggerConditionSkillInGame>().Select(static way => (Part)UISettingConfiguration_Controller.Choice(160, Text(Texts.Get($"Setting/{way}"), Styles.Small.Centred()).Fill(8)))])
            .With(new ToggleGroup()).As(out var ways)
        .With(new UISettingSkillTrigger_Controller { toggleGroup = ways });

    protected override void OnCreate() => toggleGroup.Chosen = static way =>
    {
        Player.triggerConditionSkillInGame = (TriggerConditionSkillInGame)way;
        GameSetting.FireOnChangeTriggerSkillCondition();
    };

    public void Refresh() => toggleGroup.Choose((int)Player.triggerConditionSkillInGame, tells: false);
}
