namespace Halvane.Game;

/// <summary>Room for so many pets or pieces of equipment, and what the next extension costs.</summary>
public sealed class BasicSlotInfo
{
    public int currentSlot = 29;

    /// <summary>A price of -1 says that there is no more room.</summary>
    public PriceInfo? priceInfoNeedToExtend;

    public void Init(BasicSlotInfo other)
    {
        currentSlot = other.currentSlot;
        priceInfoNeedToExtend ??= new();
        if (other.priceInfoNeedToExtend is { } price) (priceInfoNeedToExtend.currency, priceInfoNeedToExtend.price) = (price.currency, price.price);
    }
}

public sealed partial class GameInformation
{
    /// <summary>The steps by which the room for pets and for equipment grows.</summary>
    public List<BasicSlotInfo> extendSlotPetInfo { get; init; } = [];

    public List<BasicSlotInfo> extendSlotEquipmentInfo { get; init; } = [];
}
