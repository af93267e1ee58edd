namespace Halvane.Game;

/// <summary>A day of the weekend, with what Tobrek serves and what it brings.</summary>
public sealed class WeekendDailyLoginRewardCell : ScreenPart
{
    public required Picture chosen;
    public required Label txtDay;
    public required RewardCellNewController reward;
    public required Picture _lockObject;

    public static WeekendDailyLoginRewardCell Day(string picture) =>
        Column(6,
            new Picture { sprite = "ui/parts/row" },
            Make(new Picture { sprite = "ui/parts/chosen" }).Free().Fill(-6).As(out var chosen),
            Row(0, Image(picture).Size(150, 135)).Packed(Side.Middle),
            Text("", Styles.Section.Centred()).Height(48).As(out var day),
            Row(0, RewardCell(148).As(out var reward)).Packed(Side.Middle),
            Icon("lock", 56).Free().Right(14).Top(12).As(out var padlock)).Packed(Side.Middle).Wide().Height(366)
        .With(new WeekendDailyLoginRewardCell { chosen = chosen, txtDay = day, reward = reward, _lockObject = padlock });

    public void SetData(int index, WSRewardData present, bool isReceived, bool isLocked)
    {
        txtDay.text = Texts.Get("UI/DAY", index + 1);
        reward.SetData(present).Cell.isTaken = isReceived;
        _lockObject.SceneObject.SetActive(isLocked);
        chosen.SceneObject.SetActive(!isReceived && !isLocked);
    }
}

/// <summary>What there is for all days together.</summary>
public sealed class SpecialReward : ScreenPart
{
    const float Side = 144;

    public required Stack rewards;
    public required Picture _lockObject;
    public required Label note;

    public static SpecialReward View(string picture) =>
        Row(18,
            new Picture { sprite = "ui/parts/row" },
            Image(picture).Size(200, 180),
            Column(4, Text(Texts.Get("Tea/AllDays"), Styles.Section.Wrapped()), Text("", Styles.Note.Wrapped()).As(out var note)).Wide(),
            Row(12).As(out var rewards),
            Icon("lock", 56).Free().Right(10).Top(4).As(out var padlock)).Padded(22, 0, 22, 0).Height(248)
        .With(new SpecialReward { rewards = rewards, _lockObject = padlock, note = note });

    public void SetData(List<WSRewardData> brings, bool isReceived, bool isLocked)
    {
        rewards.Emptied();
        foreach (var present in brings)
        {
            var cell = RewardCell(present, Side);
            cell.Cell.isTaken = isReceived;
            cell.EnableBorderEffect(isReceived ? (Color?)null : Palette.Trim);
            rewards.Holds(cell);
        }
        _lockObject.SceneObject.SetActive(isLocked);
    }
}
