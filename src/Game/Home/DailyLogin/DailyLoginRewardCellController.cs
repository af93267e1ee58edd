namespace Halvane.Game;

/// <summary>One day of a calendar of gifts.</summary>
public class DailyLoginRewardCellController : ScreenPart
{
    public const float Side = 122;

    public required Label txtDay;
    public required Picture today;
    public required RewardCellNewController _rewardCell;

    public static DailyLoginRewardCellController Make()
    {
        // Told by its shape, as not everybody sees that it is green.
        var today = new Picture { sprite = "ui/parts/pill", color = Palette.Night };
        return Column(6, Row(0, Text("", Styles.Small.Centred()).As(out var day)).Padded(14, 0, 14, 0).Packed(Engine.Screens.Side.Middle).Height(38).Holds(today), RewardCell(Side).As(out var reward))
            .With(new DailyLoginRewardCellController { txtDay = day, today = today, _rewardCell = reward });
    }

    public void SetData(int index, DailyRewardInfo gift, bool isReceived)
    {
        txtDay.text = Texts.Get("UI/DAY", index + 1);
        _rewardCell.SetData(gift.reward);
        // The number is large for so small a cell.
        _rewardCell.Cell.picture.Middle(-18);
        if (gift.isSpecial) _rewardCell.EnableBorderEffect(Palette.Trim);
        txtDay.style = txtDay.style with { Color = Palette.Soft };
        today.Enabled = false;
        HandleReceived(isReceived);
    }

    protected virtual void HandleReceived(bool isReceived) => _rewardCell.Cell.isTaken = isReceived;

    /// <summary>It waits to be claimed.</summary>
    public void ShowNewestDayEffect()
    {
        txtDay.style = txtDay.style with { Color = Color.White };
        today.Enabled = true;
        _rewardCell.EnableBorderEffect(Palette.Tick);
    }

    public void ShowAnimReceivedReward()
    {
        _rewardCell.EnableBorderEffect(null);
        _rewardCell.HandleClaimEffect();
        HandleReceived(true);
    }
}
