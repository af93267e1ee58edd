namespace Halvane.Game;

/// <summary>One day of a calendar of gifts.</summary>
public class DailyLoginRewardCellController : ScreenPart
{
    public const float Side = 122;

    public required Label txtDay;
    public required RewardCellNewController _rewardCell;

    public static DailyLoginRewardCellController Make() =>
        Column(10, Text("", Styles.Small.Centred() with { Size = 24, Color = Palette.Soft }).Height(34).As(out var day), RewardCell(Side).As(out var reward))
            .With(new DailyLoginRewardCellController { txtDay = day, _rewardCell = reward });

    public void SetData(int index, DailyRewardInfo gift, bool isReceived)
    {
        txtDay.text = Texts.Get("UI/DAY", index + 1);
        _rewardCell.SetData(gift.reward);
        // The number is large for so small a cell.
        _rewardCell.Cell.picture.Middle(-18);
        if (gift.isSpecial) _rewardCell.EnableBorderEffect(Palette.Trim);
        txtDay.style = txtDay.style with { Color = Palette.Soft };
        HandleReceived(isReceived);
    }

    protected virtual void HandleReceived(bool isReceived) => _rewardCell.Cell.isTaken = isReceived;

    /// <summary>It waits to be claimed.</summary>
    public void ShowNewestDayEffect()
    {
        txtDay.style = txtDay.style with { Color = Palette.Gain };
        _rewardCell.EnableBorderEffect(Palette.Tick);
    }

    public void ShowAnimReceivedReward()
    {
        _rewardCell.EnableBorderEffect(null);
        _rewardCell.HandleClaimEffect();
        HandleReceived(true);
    }
}
