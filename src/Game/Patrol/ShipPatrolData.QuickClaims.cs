namespace Halvane.Game;

// Speed-ups: hours of gathering at once, a few times a day.
public sealed partial class ShipPatrolData
{
    /// <summary>How many a day can be had for videos.</summary>
    public int QuickClaimPatrolLimit => VideoAdInfo.MaxTimeSpeedUpPatrol + DataHelper.GetAllQuickClaimPatrolBonus(DataManager.Instance) + RewardAdHelper.GetAddQuickPatrolTurn;

    /// <summary>How many of them are left.</summary>
    public int RemainingQuickClaimTime
    {
        get
        {
            // A card that gave some of them may have run out.
            countQuickClaimPatrol = Math.Min(countQuickClaimPatrol, QuickClaimPatrolLimit);
            return QuickClaimPatrolLimit - countQuickClaimPatrol;
        }
    }

    /// <summary>The free ones too.</summary>
    public int RemainQuickClaimPatrol => RemainingQuickClaimTime + Math.Max(0, DataManager.Instance.FreeDailyData.GetFreeDailyRemain(FreeDailyData.FreeDailyType.Patrol));

    /// <param name="minusTurn">It counts as one of those for videos.</param>
    /// <returns>Whether there was one left.</returns>
    public bool QuickClaimShipPatrol(DOShipPatrolLevel level, float totalSecs, bool minusTurn)
    {
        if ((minusTurn ? RemainingQuickClaimTime : RemainQuickClaimPatrol) < 1)
        {
            Log.Error("QuickClaimShipPatrol > reached limit!");
            PopupManager.Instance.CreateToast(Texts.Get("Error/CanNotClaimAll"), "timer");
            return false;
        }
        // So that nothing that came until now is lost.
        AddItemToPool(level);
        foreach (var reward in level.rewardDatas) GetItemWithID(reward.id)!.QuickClaimItem(totalSecs);
        if (minusTurn) countQuickClaimPatrol++;
        return true;
    }
}
