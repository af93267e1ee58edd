namespace Halvane.Game;

/// <summary>
/// Who the player is, and what of his belongs to no ship, no pet and no bag: money, level, stamina, daily allowances.
/// </summary>
public sealed partial class PlayerData : IDaily
{
    /// <summary>The id of the player's social account, or that of the device as long as there is none.</summary>
    public string UserId => string.IsNullOrEmpty(socialId) ? Device.Id : socialId;

    public bool HasCreatedAccount => !string.IsNullOrEmpty(name);

    /// <summary>Whether he goes by another name than a suggested one.</summary>
    public bool HasChosenName => changeNameCount > 0 || !PlayerName.IsSuggested(name);

    /// <summary>Signed in with the platform's game services.</summary>
    public bool IsLoggedOnGoogle => StoredSettings.GetInt(Constant.kLoginType) == 2;

    /// <summary>Without any account.</summary>
    public bool IsGuest => StoredSettings.GetInt(Constant.kLoginType) is not (1 or 2);

    /// <summary>The server's time of day, for letters to the support.</summary>
    public string SupportDateSend => $"{DateTimeHelper.Instance.GetTimeNow():HH:mm:ss}";

    /// <summary>Visits to the game today. The device keeps it, not the save.</summary>
    public int DailySessionCount
    {
        get
        {
            _dailySessionCount = StoredSettings.GetInt("DAILY_SESSION_COUNT", 1);
            if (!StoredSettings.HasKey("DAILY_SESSION_COUNT")) StoredSettings.SetInt("DAILY_SESSION_COUNT", _dailySessionCount);
            return _dailySessionCount;
        }
        set => StoredSettings.SetInt("DAILY_SESSION_COUNT", _dailySessionCount = value);
    }

    /// <summary>How much more gold a battle brings.</summary>
    public float GetBonusGold => hasGoldSeasonPerk ? 0.3f : 0;

    public SeasonPassData SeasonPass => seasonPassData ??= new();

    /// <summary>What a season gave ends with it.</summary>
    public void ResetAllPerks() =>
        hasEggHatchSeasonPerk = hasEggChangeDropRateSeasonPerk = hasGoldSeasonPerk = hasDoublePetEXPPerk = hasFreeDailyShopRefreshPerk
            = hasIncreaseEquipmentUpgradeRatePerk = hasReviveSeasonPerk = false;

    public int GetBonusRevive => hasReviveSeasonPerk ? 1 : 0;

    /// <summary>Sets a new player up.</summary>
    public void InitData()
    {
        level = 1;
        exp = 50;
        reCaculateStamina();
    }

    /// <summary>Brings the profile up to date after it was loaded.</summary>
    public void ValidateData()
    {
        stackableItemNums ??= [];
        if (!settedFirstLoginTime)
        {
            firstLoginTime = DateTimeHelper.Instance.GetTimeNow();
            settedFirstLoginTime = true;
        }
    }

    /// <summary>Another name. The first that the player chooses himself is free, the next costs little, later ones more.</summary>
    public Deal Rename(string name)
    {
        var price = name == this.name ? 0 : GameInformation.instance.GetChangeNamePrice(changeNameCount);
        return new(price == 0 ? PriceInfo.Free : PriceInfo.Diamonds(price)) { source = "a new name", done = () => Choose(name) };
    }

    /// <summary>Calls the player as he wants it. Who takes a suggested name has his own still to come.</summary>
    public void Choose(string name)
    {
        if (name != this.name && !PlayerName.IsSuggested(name)) changeNameCount++;
        this.name = name;
    }

    /// <summary>Calls the player as his account does, unless he has chosen a name.</summary>
    public void TakeNameOf(SocialAccount account)
    {
        if (!HasChosenName && PlayerName.Of(account) is not "" and var known) name = known;
    }

    /// <summary>
    /// Adds experience, and the levels that it is enough for. Each fills the wings at once, for whoever flies on from the map; what else they bring waits until
    /// the menu celebrates them.
    /// </summary>
    public void AddExp(int exp)
    {
        this.exp = Sum(this.exp, exp);
        var levels = GameInformation.instance;
        while (!levels.isLevelMaxed(level))
        {
            var needed = levels.GetExpForLevel(level);
            if (this.exp < needed) return;
            this.exp -= needed;
            level++;
            if (staminaInfo.stamina < maxStamina) ResetStaminaInfo();
            DataManager.Instance.HandleMergeTempLevelUpRewards(levels.levelUpInfos.GenerateLevelUpReward(level, DataManager.Instance.mountData.originalMountType));
            MessageBroker.Default.Publish(new MsgOnPlayerLevelUpdate());
        }
        this.exp = 0;
    }

    public void OnNewDay(MsgOnNewDateSanFranciscoTime date)
    {
        usedFreeReviveCount = usedFreeReviveSkipRvCount = countPopupPremiumForInterstitial = interstitialShowOnDay = 0;
        CanStealPiggy = true;
        ResetEggHatchPerk();
        if (hasFreeDailyShopRefreshPerk) ResetFreeDailyRefreshPerk();
        try
        {
            vipData.ResetOnNewDay();
            vipData.GrantDailyRewards();
        }
        catch (Exception fault)
        {
            // A letter that cannot be written must not cost the player the rest of his new day.
            ExceptionLogger.LogException(fault);
        }
    }
}
