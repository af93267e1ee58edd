using Newtonsoft.Json;

namespace Halvane.Game;

/// <summary>The shop sells parts of ships to those who have come far enough.</summary>
public sealed class MetaEvent_ShipShardChest : IEventData
{
    public static readonly MetaEvent<MetaEvent_ShipShardChest> Event =
        new(Type.MetaEvent_ShipShardChest, RemoteConfigKey.kValueMetaEventShipShardChest, static hub => ref hub._metaEventShipShardChest)
        {
            isTimeless = true,
            announced = static () => EventRuns.Always("ship-supply", new FireBase_MetaEvent_ShipShardChest
            {
                isForever = 1, buyX1Price = 120, buyX10Price = 1080, buyX1_OldPrice = 120, buyX10_OldPrice = 1080, stageUnlock = 12,
            }),
        };

    /// <summary>Its times don't matter.</summary>
    public bool isForever;

    /// <summary>What one costs and what ten do, and what they cost before.</summary>
    public int buyX1Price, buyX10Price, buyX1OldPrice, buyX10OldPrice;

    /// <summary>The story's map from which on they are sold.</summary>
    public int stageUnlock;

    /// <summary>Whether the shop shows them. Who can buy the pack of a chapter finds them too.</summary>
    public static bool IsMountSupplyVisible => DataManager.Instance.shopData.HasAnyChapterPack || Event.IsOpen;

    public override bool HasStarted => isForever || base.HasStarted;

    public override bool IsStillActive => isForever || base.IsStillActive;

    public override bool IsEventRunning => base.IsEventRunning && HadUnlocked;

    public bool HadUnlocked => DataManager.Instance.storyModeData.currentMap >= stageUnlock;

    public PriceInfo PriceOf(int quantity) => PriceInfo.Diamonds(quantity == 1 ? buyX1Price : buyX10Price);

    public PriceInfo OldPriceOf(int quantity) => PriceInfo.Diamonds(quantity == 1 ? buyX1OldPrice : buyX10OldPrice);

    protected override void InitDataFromJsonString(string json)
    {
        if (json == "" || JsonConvert.DeserializeObject<FireBase_MetaEvent_ShipShardChest>(json) is not { } told) return;
        (isForever, stageUnlock) = (told.isForever == 1, told.stageUnlock);
        (buyX1Price, buyX10Price, buyX1OldPrice, buyX10OldPrice) = (told.buyX1Price, told.buyX10Price, told.buyX1_OldPrice, told.buyX10_OldPrice);
    }
}

public sealed partial class MetaEventHubData
{
    public MetaEvent_ShipShardChest? _metaEventShipShardChest;
}

public sealed class FireBase_MetaEvent_ShipShardChest : FireBase_Event_Value
{
    public int isForever, buyX1Price, buyX10Price, buyX1_OldPrice, buyX10_OldPrice, stageUnlock;
}
