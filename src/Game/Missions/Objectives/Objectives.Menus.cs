namespace Halvane.Game;

// What is done between battles.

/// <summary>Days on which the player has come, also those before the mission.</summary>
public sealed class LoginObjective : Objective<MissionLoginMessage>
{
    public int _targetLoginCount { get; init; }

    public override int Target => _targetLoginCount;

    public override int GetProgressOffset() => (int)DataManager.Instance.playerData.TotalPlayingDays;

    protected override int CalculateProgress(MissionLoginMessage message, int progress) => message.LoginCount;
}

public sealed class WatchAdsObjective : Objective<MissionWatchAdsMessage>
{
    public int _targetAdsCount { get; init; }

    public override int Target => _targetAdsCount;

    public override ScreenID GoScreen => ScreenID.AdStation;

    protected override int CalculateProgress(MissionWatchAdsMessage message, int progress) => progress + message.WatchCount;
}

public sealed class AutoPatrolClaimObjective : Objective<MissionAutoPatrolMessage>
{
    public int _targetClaimAmount { get; init; } = 1;

    public int _targetLevel { get; init; }

    public int _minTimeValue { get; init; }

    public override int Target => _targetClaimAmount;

    public override ScreenID GoScreen => ScreenID.ShipPatrol;

    protected override int CalculateProgress(MissionAutoPatrolMessage message, int progress) => message.Level >= _targetLevel && message.Time >= _minTimeValue ? progress + 1 : progress;
}

public sealed class TreasureHuntCountObjective : Objective<MissionTreasureHuntMessage>
{
    public int _targetCount { get; init; }

    public override int Target => _targetCount;

    public override ScreenID GoScreen => ScreenID.TreasureHunt;

    protected override int CalculateProgress(MissionTreasureHuntMessage message, int progress) => progress + 1;
}

public sealed class ThreadOfFateGachaOpenObjective : Objective<MissionThreadOfFateMessage>
{
    /// <summary>Draws of each rarity count.</summary>
    public bool IsCountAll { get; init; }

    public GachaInThreadOfFateRarity _targetGachaType { get; init; }

    public int _targetAmount { get; init; }

    public override int Target => _targetAmount;

    public override ScreenID GoScreen => ScreenID.ThreadOfFate;

    protected override string Term => $"{nameof(ThreadOfFateGachaOpenObjective)}/{(IsCountAll ? "Any" : "Kind")}";

    protected override string[] Values => [Texts.Get(_targetGachaType == GachaInThreadOfFateRarity.Legend ? "UI/Legendary" : $"UI/{_targetGachaType}"), Writing.Amount(_targetAmount)];

    protected override int CalculateProgress(MissionThreadOfFateMessage message, int progress) => IsCountAll || message.GachaType == _targetGachaType ? progress + message.OpenAmount : progress;
}

public abstract class ObjectiveTimebox : Objective<MissionTimeboxMessage>
{
    public enum ETimebox { Any = 0, Silver, Gold, Magical, SuperMagical }
}

public sealed class TimeboxOpenObjective : ObjectiveTimebox
{
    public ETimebox _targetTimebox { get; init; }

    public int _targetAmount { get; init; }

    public override int Target => _targetAmount;

    public override ScreenID GoScreen => ScreenID.EggHatch;

    protected override string Term => $"{nameof(TimeboxOpenObjective)}/{_targetTimebox}";

    protected override int CalculateProgress(MissionTimeboxMessage message, int progress) =>
        _targetTimebox == ETimebox.Any || _targetTimebox == message.TimeboxType ? progress + message.Amount : progress;
}

public abstract class ObjectiveSupplyBox : Objective<MissionSupplyBoxMessage>
{
    public enum ESupplyBox { None = 0, Radevavod, Pet, Equipment }

    public enum ESupplyBoxRarity { None = -1, Normal = 0, Rare }
}

public sealed class SupplyBoxOpenObjective : ObjectiveSupplyBox
{
    public ESupplyBox _targetSupplyBox { get; init; }

    public ESupplyBoxRarity _targetRarity { get; init; } = ESupplyBoxRarity.None;

    public int _targetAmount { get; init; }

    public override int Target => _targetAmount;

    public override ScreenID GoScreen => _targetSupplyBox switch
    {
        ESupplyBox.Radevavod => ScreenID.ShopSoulstone,
        ESupplyBox.Pet => ScreenID.ShopPet,
        ESupplyBox.Equipment => ScreenID.ShopEquipment,
        _ => ScreenID.ShopGacha,
    };

    protected override string Term => $"{nameof(SupplyBoxOpenObjective)}/" + (_targetSupplyBox, _targetRarity) switch
    {
        (ESupplyBox.None, _) => "Any",
        (ESupplyBox.Pet or ESupplyBox.Equipment, ESupplyBoxRarity.Rare) => $"{_targetSupplyBox}Rare",
        _ => $"{_targetSupplyBox}",
    };

    protected override int CalculateProgress(MissionSupplyBoxMessage message, int progress) =>
        (_targetSupplyBox == ESupplyBox.None || _targetSupplyBox == message.SupplyBoxType) && (_targetRarity == ESupplyBoxRarity.None || _targetRarity == message.Rarity)
            ? progress + message.Quantity : progress;
}

public abstract class ObjectiveResources : Objective<MissionResourcesMessage>
{
    public enum ETransactionType { Find = 0, Spend }
}

public sealed class ItemTransactionObjective : ObjectiveResources
{
    public ETransactionType _transactionType { get; init; }

    public ItemInfo.ItemID _targetItemID { get; init; }

    public int _targetAmount { get; init; }

    public override int Target => _targetAmount;

    public override ScreenID GoScreen => (_targetItemID, _transactionType) switch
    {
        (ItemInfo.ItemID.ThreadOfFate_Token, _) => ScreenID.ThreadOfFate,
        (ItemInfo.ItemID.diamond, ETransactionType.Spend) => ScreenID.ShopGacha,
        _ => ScreenID.CashShop,
    };

    public override string IconAssetRef => GameInformation.instance.ListItem.GetItemInfo(_targetItemID)?.icon ?? base.IconAssetRef;

    protected override string Term => $"{nameof(ItemTransactionObjective)}/{_transactionType}";

    protected override string[] Values => [Writing.Amount(_targetAmount), GameInformation.instance.ListItem.GetItemInfo(_targetItemID)?.myName ?? ""];

    protected override int CalculateProgress(MissionResourcesMessage message, int progress) =>
        message.ItemID != _targetItemID ? progress : progress + Math.Max(0, _transactionType == ETransactionType.Find ? message.Amount : -message.Amount);
}

public abstract class ObjectiveVazaruda : Objective<MissionVazarudaMessage>
{
    public enum EVazarudaUpgradeType { LevelUp = 0, Evolve, Summon }
}

/// <summary>The level or the stars of one ship, also those that it has already.</summary>
public abstract class VazarudaUpgradeObjective : ObjectiveVazaruda
{
    /// <summary>Which ship.</summary>
    protected abstract IMountInfo.MountType Mount { get; }

    public EVazarudaUpgradeType _upgradeType { get; init; }

    public int _targetLevel { get; init; }

    public override int Target => _targetLevel;

    public override ScreenID GoScreen => ScreenID.PellitDetail;

    protected override string Term => $"VazarudaUpgradeObjective/{_upgradeType}";

    protected override string[] Values => [$"{_targetLevel}", GameInformation.instance.MountMasterConfig.GetMountInfo(Mount)?.MountName ?? ""];

    public override int GetProgressOffset() => DataManager.Instance.mountData.GetMountDetail(Mount) is { hasSummoned: true } ship ? Reached(ship) : 0;

    protected override int CalculateProgress(MissionVazarudaMessage message, int progress) => message.MountDetail.mountType == Mount ? Reached(message.MountDetail) : progress;

    /// <summary>To this very ship.</summary>
    public override void TaskActionGo() => MainMenuScreenController.instance?.GoToScreen(GoScreen, _params: [Battle.GameSetting.GamePlayMode.None, Mount]);

    int Reached(MountDetail ship) => _upgradeType == EVazarudaUpgradeType.LevelUp ? ship.level : ship.LevelEvolution;
}

public sealed class VazarudaUpgradeFixedMountObjective : VazarudaUpgradeObjective
{
    public IMountInfo.MountType _targetMount { get; init; }

    protected override IMountInfo.MountType Mount => _targetMount;
}

/// <summary>One of the ships that the Thread of Fate is about this time.</summary>
public sealed class VazarudaUpgradeTOFRemoteMountObjective : VazarudaUpgradeObjective
{
    public int _targetIndex { get; init; }

    public IMountInfo.MountType _targetFallbackMount { get; init; }

    protected override IMountInfo.MountType Mount =>
        MetaEvent_ThreadOfFateData.Event.Current is { IsEventRunning: true } running && running.MissionTargetMounts.Count > _targetIndex
            ? running.MissionTargetMounts[_targetIndex] : _targetFallbackMount;
}

/// <summary>Stands in for one that the game no longer has.</summary>
public sealed class TOFFallbackObjective : BaseObjective
{
    public override int Target => 1;

    public override int UpdateProgress(IMissionMessage message, int currentProgress) => currentProgress;
}
