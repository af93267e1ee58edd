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

    /// <summary>Finds the last step that so much room has reached, at its present price. One purchase may pass several.</summary>
    public static (int Place, BasicSlotInfo Step) Reached(List<BasicSlotInfo> steps, int room)
    {
        var place = Math.Max(0, steps.FindLastIndex(one => one.currentSlot <= room));
        return (place, AtStep(steps, place));
    }

    /// <summary>More room, in the money that this step asks for.</summary>
    /// <param name="extend">Makes the room.</param>
    public Deal Extend(int price, Action extend) => new(new(priceInfoNeedToExtend?.currency == PriceInfo.Currency.gold ? PriceInfo.Currency.gold : PriceInfo.Currency.diamond, price))
    {
        source = "more room", stands = () => priceInfoNeedToExtend is { price: >= 0 }, done = extend,
    };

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
