namespace Halvane.Game;

/// <summary>Room for so many pets or pieces of equipment, and what the next extension costs.</summary>
public sealed class BasicSlotInfo
{
    public int currentSlot = 29;

    /// <summary>A price of -1 says that there is no more room.</summary>
    public PriceInfo? priceInfoNeedToExtend;

    /// <summary>Becomes a step of those by which the room grows. Without any steps there is as much as there was.</summary>
    public static BasicSlotInfo AtStep(List<BasicSlotInfo> steps, int step)
    {
        var made = new BasicSlotInfo();
        if (steps.Count > 0) made.Init(steps[Math.Clamp(step, 0, steps.Count - 1)]);
        return made;
    }

    public void Init(BasicSlotInfo other)
    {
        currentSlot = other.currentSlot;
        TakePriceOf(other);
    }

    /// <summary>Finds the step that has as much room as this, and takes its present price.</summary>
    public int FindStep(List<BasicSlotInfo> steps)
    {
        if (steps.Count == 0) return 0;
        var step = steps.TakeWhile(one => one.currentSlot <= currentSlot).Count() - 1;
        TakePriceOf(steps[Math.Max(0, step)]);
        return step;
    }

    /// <summary>Takes the money for an extension, if there is room to be had and the player has enough.</summary>
    public ExtendEquipmentSlotResult.Status Pay(int price)
    {
        if (priceInfoNeedToExtend is null or { price: < 0 }) return ExtendEquipmentSlotResult.Status.MaximumSlot;
        var player = DataManager.Instance.playerData;
        var isGold = priceInfoNeedToExtend.currency == PriceInfo.Currency.gold;
        if (isGold && player.gold < price) return ExtendEquipmentSlotResult.Status.NotEnoughGold;
        if (!isGold && player.diamond < price) return ExtendEquipmentSlotResult.Status.NotEnoughDiamond;
        DataHelper.UpdateBalance(player, isGold ? ItemInfo.ItemID.gold : ItemInfo.ItemID.diamond, -price);
        return ExtendEquipmentSlotResult.Status.Successful;
    }

    void TakePriceOf(BasicSlotInfo other)
    {
        priceInfoNeedToExtend ??= new();
        if (other.priceInfoNeedToExtend is { } price) (priceInfoNeedToExtend.currency, priceInfoNeedToExtend.price) = (price.currency, price.price);
    }
}

public sealed partial class GameInformation
{
    /// <summary>The steps by which the room for pets grows.</summary>
    public List<BasicSlotInfo> extendSlotPetInfo { get; init; } = [];

    /// <summary>The same for equipment.</summary>
    public List<BasicSlotInfo> extendSlotEquipmentInfo { get; init; } = [];
}
