namespace Halvane.Game;

/// <summary>What the player is about to buy, for the question whether it shall be.</summary>
public record PopupCurrencyWarningInfo(ItemInfo.ItemID ItemId, int Quantity, PriceInfo PriceInfo)
{
    /// <summary>Other stars than its own.</summary>
    public int? Stars { get; init; }

    /// <summary>Another name than its own.</summary>
    public string? Title { get; init; }

    /// <summary>What else one should know before.</summary>
    public string Note { get; init; } = "";

    /// <summary>What to know about the room for it; null as long as there is still some after it.</summary>
    public virtual string? RoomNote => RoomForPrizes.Warning(ItemId, Quantity);

    public virtual string Name => Title ?? DOListItem.Instance.GetItemInfo(ItemId)?.myName ?? "";

    public virtual void Fill(RewardCellNewController cell) => cell.SetData(ItemId, Quantity);
}

/// <summary>Draws from a banner that favours a ship.</summary>
public sealed record PopupCurrencyWarningInfoForRateUpGacha(IMountInfo.MountType MountType, int Quantity, PriceInfo PriceInfo)
    : PopupCurrencyWarningInfo(ItemInfo.ItemIdFromMountType(MountType), Quantity, PriceInfo)
{
    public override string Name => Texts.Get("Shop/Draws", Quantity);

    // Nobody knows yet whether the ship is among what comes.
    public override void Fill(RewardCellNewController cell) => cell.SetData(ItemInfo.ItemID.shipShardChest1, Quantity);
}

/// <summary>A whole pet.</summary>
public sealed record PopupCurrencyWarningInfoForPet(IPetInfo.PetType PetType, PriceInfo PriceInfo)
    : PopupCurrencyWarningInfo(ItemInfo.ItemIdFromPetType(PetType), 1, PriceInfo)
{
    public override string? RoomNote => RoomForPrizes.Warning(ItemInfo.ItemID.petEgg1, 1);

    public override string Name => GameInformation.instance.PetMasterConfig.GetPetInfo(PetType)?.PetName ?? "";

    public override void Fill(RewardCellNewController cell) => cell.SetData(PetType);
}

/// <summary>With the picture that it had in the shop.</summary>
public sealed record PopupCurrencyWarningInfoWithOverriddenIcon(string Icon, ItemInfo.ItemID ItemId, int Quantity, PriceInfo PriceInfo)
    : PopupCurrencyWarningInfo(ItemId, Quantity, PriceInfo)
{
    public override void Fill(RewardCellNewController cell) => cell.SetData(ItemId, Quantity).SetOverrideIcon(Icon);
}
