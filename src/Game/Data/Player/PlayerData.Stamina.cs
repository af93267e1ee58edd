using static Halvane.Game.Battle.GameSetting;

namespace Halvane.Game;

// Stamina is what starting a battle costs. Below the maximum a point comes back every few minutes; gifts may lift it above.
public sealed partial class PlayerData
{
    /// <summary>Stands in <see cref="timeToRegainStamina"/> while no point is awaited.</summary>
    public static readonly DateTime zeroTime = new(1970, 1, 1);

    public WSStaminaInfo staminaInfo
    {
        get => _staminaInfo ??= new();
        set
        {
            _staminaInfo = value;
            if (staminaInfo.timeForNextStamina > 0) timeToRegainStamina = DateTimeHelper.Instance.GetTimeNow().AddSeconds(staminaInfo.timeForNextStamina);
        }
    }

    public int maxStamina
    {
        get
        {
            var levels = GameInformation.instance.levelUpInfos;
            var vip = vipData.GetCurrentLevelInfo()?.staminaLimitBonus ?? 0;
            return levels.maxStamina + levels.maxStaminaIncreasePerLevel * (level - 1) + vip + bonusMaxStaminaFromMonthlyCard;
        }
    }

    /// <summary>What the premium cards add to the maximum.</summary>
    public int bonusMaxStaminaFromMonthlyCard
    {
        get
        {
            var (player, rules) = (DataManager.Instance, GameInformation.instance);
            if (player is null) return 0;
            var cards = allPremiumCardIds.Where(card => DataHelper.IsPurchasedCardAndAvailable(player, card)).Select(rules.GetCardInfo);
            if (DataHelper.HasMonthlyCard(player)) cards = cards.Append(rules.MonthlyCardNewConfig[0]);
            return cards.Sum(static card => card?.Rewards.Find(static reward => reward.itemId == ItemInfo.ItemID.BonusMaxFuel)?.quantity ?? 0);
        }
    }

    static TimeSpan TimeForOneStamina => TimeSpan.FromSeconds(GameInformation.instance.levelUpInfos.timeFor1Stamina);

    /// <summary>Until the next point is back; none while it is full.</summary>
    public TimeSpan? TimeToNextStamina
    {
        get
        {
            reCaculateStamina();
            return timeToRegainStamina == zeroTime ? null : timeToRegainStamina - DateTimeHelper.Instance.GetTimeNow();
        }
    }

    /// <summary>Adds the points that have come back since the last time.</summary>
    public void reCaculateStamina()
    {
        var now = DateTimeHelper.Instance.GetTimeNow();
        var missing = maxStamina - staminaInfo.stamina;
        if (missing <= 0)
        {
            timeToRegainStamina = zeroTime;
        }
        // A point is never further away than it takes: the clock was turned back, or points come faster now.
        else if (timeToRegainStamina == zeroTime || timeToRegainStamina > now + TimeForOneStamina)
        {
            timeToRegainStamina = now + TimeForOneStamina;
        }
        else if (now > timeToRegainStamina)
        {
            var due = (long)Math.Ceiling((now - timeToRegainStamina) / TimeForOneStamina);
            staminaInfo.stamina += (int)Math.Min(due, missing);
            timeToRegainStamina = due < missing ? timeToRegainStamina + TimeForOneStamina * due : zeroTime;
        }
    }

    /// <summary>Pays for a battle. Whoever starts it has asked whether the stamina is enough.</summary>
    public void ConsumeStamina(int quantity, GamePlayMode gamePlayMode)
    {
        // Half of it comes back when the battle is broken off.
        if (Halvane.Game.Battle.Battles.Of(gamePlayMode).IsRefunded) StoredSettings.SetInt("LAST_COMSUME_STAMINA", quantity);
        ApplicationManager.PaidStamina = quantity;
        staminaInfo.stamina -= quantity;
        if (timeToRegainStamina == zeroTime) timeToRegainStamina = DateTimeHelper.Instance.GetTimeNow() + TimeForOneStamina;
    }

    /// <summary>Returns what the last battle has cost, since it could not begin.</summary>
    public void GiveBackStamina()
    {
        staminaInfo.stamina += ApplicationManager.PaidStamina;
        (ApplicationManager.PaidStamina, ApplicationManager.LastComsumeStamina) = (0, 0);
    }

    /// <summary>Spends one of the packs that the player has: each holds a whole load.</summary>
    public Deal RefillStamina() => new(PriceInfo.Free, () => [new(ItemInfo.ItemID.stamina, maxStamina)])
    {
        source = "a stamina pack", stands = () => staminaPackCount > 0, done = () => staminaPackCount--,
    };

    /// <summary>Fills the stamina up, as a new level does.</summary>
    public void ResetStaminaInfo()
    {
        timeToRegainStamina = zeroTime;
        staminaInfo.stamina = maxStamina;
    }
}
