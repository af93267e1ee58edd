
namespace Halvane.Game;

/// <summary>Compares what two levels of the patrol bring, kind by kind.</summary>
public static class PanelShipPatrolLevelDescription
{
    /// <summary>What is gathered an hour.</summary>
    public static Stack GatherSpeed(int start, int end) =>
        Compare(Texts.Get("ShipPatrol/GatherSpeed"), start, end, static reward => reward.speed.ToString(Texts.Numbers), none: "–");

    /// <summary>How much there is room for.</summary>
    public static Stack StorageLimit(int start, int end) =>
        Compare(Texts.Get("ShipPatrol/StorageLimit"), start, end, static reward => Writing.Amount(reward.maxQuantity), none: "0");

    /// <param name="none">Said of what the first level doesn't bring yet.</param>
    static Stack Compare(string title, int start, int end, Func<DOShipPatrolRewardData, string> value, string none)
    {
        var (before, after) = (ShipPatrolController.Rules.LevelAt(start), ShipPatrolController.Rules.LevelAt(end));
        var table = Column(10, new Picture { sprite = "ui/parts/inset" }, Text(title, Styles.Body.Centred())).Padded(24, 16, 24, 22);
        var levels = Row(14, Text(Level(start), Styles.Note).Wide());
        if (start != end) levels.Holds(Text(Level(end), Styles.Note.Ended()).Wide());
        table.Holds(levels);
        foreach (var reward in after.rewardDatas)
        {
            var row = Row(14, Icon(GameInformation.instance.ListItem.GetItemInfo(reward.id)?.icon ?? "gift", 56),
                Text(before.RewardOf(reward.id) is { } old ? value(old) : none, Styles.Body).Wide());
            if (start != end) row.Holds(Icon("next", 36).Tinted(Palette.Soft), Text(value(reward), Styles.Body.Ended() with { Color = Palette.Gain }).Wide());
            table.Holds(row);
        }
        return table;
    }

    static string Level(int index) => Texts.Get("ShipPatrol/Level", index + 1);
}
