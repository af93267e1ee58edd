namespace Halvane.Game;

/// <summary>One thing that equipment does: its picture, its name, how much. A tap tells more.</summary>
public sealed class UIEquipmentStatEstimateController : ScreenPart
{
    public const float Height = 70;

    const float CountSeconds = 1;

    public required Picture icon;
    public required Label description, amount;
    public required Button about;

    EquipmentItemStatData? shown;
    Tween counting;

    public static UIEquipmentStatEstimateController Row()
    {
        var row = FactRow(Image("icons/equipment/IncreaseMountAttack").Size(56).As(out var icon),
            Body("").Wide().As(out var name), Text("", Styles.Section).As(out var amount)).Height(Height);
        return row.With(new UIEquipmentStatEstimateController { icon = icon, description = name, amount = amount, about = row.With(new Button()) });
    }

    /// <summary>Shows a stat as it is. One that has changed since it was shown here counts up, and a new one stands out.</summary>
    public void InitStat(EquipmentItemStatData stat, bool isUpgraded = false)
    {
        var before = shown;
        shown = stat.Clone();
        Show(stat.id, SOEquipmentConfig.FullStat(stat.id, stat.value));
        if (!isUpgraded || before?.IsSameStatValue(stat) == true) return;
        amount.style = Styles.Section with { Color = Palette.Gain };
        Transform.LocalScale = new(1.04f);
        Transform.ScaleTo(1, 0.4f).Ease(Ease.OutBack).InRealTime();
        if (before?.id == stat.id)
            counting = amount.Count(before.value, stat.value, CountSeconds, value => amount.text = SOEquipmentConfig.FullStat(stat.id, value)).Ease(Ease.OutExpo).InRealTime();
    }

    /// <summary>What a piece will do that nobody has yet.</summary>
    public void InitPreviewRangeStat(EquipmentItemStatInfo stat) => Show(stat.id, SOEquipmentConfig.FullStat(stat.id, stat.rdValue.min, stat.rdValue.max));

    /// <summary>How it is, and between what it will be a level later.</summary>
    public void ShowGrowth(EquipmentItemStatData stat, double least, double most)
    {
        Show(stat.id, SOEquipmentConfig.FullStat(stat.id, stat.value));
        amount.text += $"  <color={Palette.Gain}>{SOEquipmentConfig.FullStat(stat.id, least, most)}</color>";
    }

    public void InitPreviewRandomStat()
    {
        (shown, about.Tapped) = (null, null);
        (icon.sprite, description.text, amount.text) = ("ui/icons/gift", Texts.Get("UI/Random property"), "");
    }

    void Show(EquipmentItemStatId stat, string value)
    {
        SceneObject.Activate();
        counting.Stop();
        amount.style = Styles.Section;
        (icon.sprite, description.text, amount.text) = (SOEquipmentConfig.GetIconStat(stat), SOEquipmentConfig.GetDescriptionForStat(stat), value);
        about.Tapped = () => PopupManager.Instance.CreatePopupInfoAutoPosition(Rect, description.text, Texts.Get($"EquipmentStat/{stat}/Text"));
    }
}
