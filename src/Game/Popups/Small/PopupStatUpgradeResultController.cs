namespace Halvane.Game;

/// <summary>What an upgrade of equipment has brought, one stat after the other.</summary>
public sealed class PopupStatUpgradeResultController : IPopupController
{
    const float StepSeconds = 0.5f;

    public required Stack _statResultControllers;

    public static readonly Template Template = new("Popups/StatUpgradeResult", () =>
        Popup(Texts.Get("UI/UpgradeResult"), Narrow, Column(12).As(out var stats)).As(out var popup)
        .With(new PopupStatUpgradeResultController { popup = popup, _statResultControllers = stats }));

    public void Init(IEnumerable<EquipmentStatUpgradeResultData> results)
    {
        foreach (var result in results) _statResultControllers.Holds(Row(result));
        _statResultControllers.With(new PopUp { step = StepSeconds });
    }

    static Stack Row(EquipmentStatUpgradeResultData stat)
    {
        var now = Text(SOEquipmentConfig.FullStat(stat.StatId, stat.NewStatValue), Styles.Body with { Color = Palette.Gain });
        // Who is immune is so without any number.
        Part[] values = stat.StatId == EquipmentItemStatId.Immune ? []
            : stat.IsNewStat ? [Sign("plus"), now]
            : [Note(SOEquipmentConfig.FullStat(stat.StatId, stat.OldStatValue)), Sign("next"), now];
        return FactRow(Icon(SOEquipmentConfig.GetIconStat(stat.StatId), 56), Body(SOEquipmentConfig.GetDescriptionForStat(stat.StatId)).Wide(), values);
    }

    static Picture Sign(string name) => Icon(name, 44).Tinted(Palette.Gain);
}

public sealed partial class PopupManager
{
    /// <summary>Ends when the player has seen them.</summary>
    public async Task TaskCreatePopupStatUpgradeResult(IReadOnlyCollection<EquipmentStatUpgradeResultData> results, Action? onConfirmed = null)
    {
        var popup = Open<PopupStatUpgradeResultController>(PopupStatUpgradeResultController.Template, popup => popup.Init(results));
        popup.onClose = onConfirmed;
        await popup.TaskClosed();
    }
}
