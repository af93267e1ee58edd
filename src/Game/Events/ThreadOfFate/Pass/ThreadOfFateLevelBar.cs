namespace Halvane.Game;

/// <summary>The pass's level, and the points that lead to the next.</summary>
public sealed class ThreadOfFateLevelBar : ScreenPart
{
    public required Label _txtLevel, _txtName;
    public required Bar _imgFill;

    static ThreadOfFateEventPassData Data => ThreadOfFateStorage.Instance.Data._threadOfFateEventPassData;

    public static ThreadOfFateLevelBar Make() =>
        Row(18,
            LevelBattlePassBarController.LevelSign(96).Holds(Text("", Styles.OnSky(44).Centred()).Fill().As(out var number)),
            Column(4, Text("", Styles.Section).As(out var name), Bar(0, 1).Height(42).As(out var bar)).Wide(),
            Column(0, Row(0, Icon(CurrencyBinder.IconOf(ItemInfo.ItemID.ThreadOfFate_Exp), 60)).Packed(Side.Middle),
                Text(DOListItem.Instance.GetItemInfo(ItemInfo.ItemID.ThreadOfFate_Exp)?.myName ?? "", Styles.Note.Centred() with { Size = 26 })).Width(200))
        .With(new ThreadOfFateLevelBar { _txtLevel = number, _txtName = name, _imgFill = bar });

    public void RefreshLevelBar()
    {
        var needs = ThreadOfFateSeason.Current.Pass.LevelSettings;
        _txtLevel.text = $"{Data.Level}";
        _txtName.text = Texts.Get("Events/ThreadOfFate_Level", Data.Level);
        var need = needs[Math.Min(Data.Level, needs.Count) - 1];
        _imgFill.Show(Data.IsMaxLevel ? need : Data.Experience, need);
    }
}
