namespace Halvane.Game;

/// <summary>What the patrol has gathered of one thing: whole pieces, and how far the next one has come.</summary>
public sealed class ShipPatrolItem
{
    /// <summary>How it stood before the last speed-up; the row counts up from there.</summary>
    public int fromQuantity = -1;
    public float fromTimeRemain = -1;

    /// <summary>There was a speed-up that nobody has seen yet.</summary>
    public bool triggerQuickClaim;

    public int maxQuantity;

    /// <summary>In seconds.</summary>
    public float timeLeftForOneUnit, timeForOneUnit;

    public ItemInfo.ItemID itemID;
    public int currentIntQuantity;
    public float currentFloatQuantity;

    /// <summary>What speed-ups brought beyond the room that there is: it was earned and is never lost.</summary>
    public int currentIntQuickClaimRemain;

    public ShipPatrolItem() { }

    public ShipPatrolItem(ItemInfo.ItemID id) => itemID = id;

    public int CurrentQuantity => currentIntQuantity + currentIntQuickClaimRemain;

    public bool IsFull => currentIntQuantity >= maxQuantity;

    /// <summary>Takes on how fast it comes and how much room there is.</summary>
    public void Follow(DOShipPatrolRewardData reward)
    {
        (maxQuantity, timeForOneUnit) = (reward.maxQuantity, 3600 / reward.speed);
        Time();
    }

    /// <summary>Gathers for so many hours.</summary>
    public void StackItemToShipPatrol(DOShipPatrolRewardData reward, double hours)
    {
        Follow(reward);
        ReturnItemToShipPatrol((float)(reward.speed * hours));
    }

    /// <summary>Puts in so much. What finds no room is lost.</summary>
    public void ReturnItemToShipPatrol(float value)
    {
        Fill(value);
        Time();
    }

    /// <summary>Gathers at once what takes so many seconds.</summary>
    public void QuickClaimItem(float totalSecs)
    {
        if (timeForOneUnit <= 0) return;
        (fromTimeRemain, fromQuantity, triggerQuickClaim) = (timeLeftForOneUnit, CurrentQuantity, true);
        var units = totalSecs / timeForOneUnit;
        currentIntQuickClaimRemain += Math.Max(0, currentIntQuantity + (int)units - maxQuantity);
        ReturnItemToShipPatrol(units);
    }

    /// <summary>Hands out the whole pieces.</summary>
    public void StackItemToPlayerStored(Action<ItemInfo.ItemID, int> give)
    {
        var quantity = CurrentQuantity;
        if (quantity < 1) return;
        currentIntQuantity = currentIntQuickClaimRemain = 0;
        give(itemID, quantity);
    }

    /// <summary>Takes back what was handed out, also what speed-ups had brought beyond the room that there is.</summary>
    public void TakeBack(int quantity)
    {
        var fitting = Math.Clamp(maxQuantity - currentIntQuantity, 0, quantity);
        currentIntQuantity += fitting;
        currentIntQuickClaimRemain += quantity - fitting;
    }

    void Fill(float value)
    {
        var whole = (int)value;
        currentFloatQuantity += value - whole;
        var carried = (int)currentFloatQuantity;
        currentFloatQuantity -= carried;
        currentIntQuantity = (int)Math.Clamp((long)currentIntQuantity + whole + carried, 0, maxQuantity);
    }

    void Time() => timeLeftForOneUnit = (1 - currentFloatQuantity) * timeForOneUnit;
}
