namespace Halvane.Game;

/// <summary>Five of the things that a draw may bring, around the ball. They fly into it when it is pulled.</summary>
public sealed class ThreadOfFateGachaRewardInformation : ScreenPart
{
    const float AppearSeconds = 0.5f, ChangeSeconds = 0.1f, FlySeconds = 0.35f, ReturnSeconds = 0.1f;

    /// <summary>Where they stand, and how large each is: the pool's first reward stands highest.</summary>
    static readonly (Vector2 Place, float Side)[] Places = [(new(446, 8), 188), (new(146, 70), 166), (new(768, 70), 166), (new(58, 306), 150), (new(872, 306), 150)];

    /// <summary>The middle of the ball.</summary>
    static readonly Vector2 Centre = new(540, 388);

    public required RewardCellNewController[] _rewardsInformation;

    public static ThreadOfFateGachaRewardInformation Make()
    {
        var next = 0;
        return Pane(Many(Places.Length, () => RewardCell(Places[next].Side).Left(Places[next].Place.X).Top(Places[next++].Place.Y), out var cells)).Fill()
            .With(new ThreadOfFateGachaRewardInformation { _rewardsInformation = cells });
    }

    /// <param name="isChange">The player is leafing through the kinds, and wants to see them soon.</param>
    public void Show(ThreadOfFateGachaPoolReward[] pool, bool isChange)
    {
        foreach (var (cell, reward) in _rewardsInformation.Showing(pool))
        {
            cell.SetData(reward.ItemId, reward.QtyMin).SetInfoText(reward.Quantity);
            cell.Transform.LocalScale = new(1, 0, 1);
            cell.Transform.ScaleTo(1, isChange ? ChangeSeconds : AppearSeconds).Ease(Ease.OutBack).InRealTime();
        }
    }

    public async Routine FlyIn()
    {
        foreach (var (place, cell) in _rewardsInformation.Index())
        {
            var way = Centre - Places[place].Place - new Vector2(Places[place].Side / 2);
            cell.Rect.ShiftTo(new(way.X, -way.Y), FlySeconds).Ease(Ease.InQuad);
            cell.Transform.ScaleTo(0, FlySeconds).Ease(Ease.InQuad).InRealTime();
        }
        await RealSeconds(FlySeconds);
    }

    public void FlyOut()
    {
        foreach (var cell in _rewardsInformation)
        {
            cell.Rect.ShiftTo(default, ReturnSeconds).Ease(Ease.OutQuad);
            cell.Transform.ScaleTo(1, ReturnSeconds).Ease(Ease.OutQuad).InRealTime();
        }
    }
}
