using Newtonsoft.Json;

namespace Halvane.Game;

/// <summary>The first of each pack of diamonds counts twice. It is not over at some hour, but begins anew now and then.</summary>
public sealed class MetaEvent_DoubleFirstBuyDiamond : IEventData
{
    public static readonly MetaEvent<MetaEvent_DoubleFirstBuyDiamond> Event =
        new(Type.MetaEvent_DoubleFirstBuyDiamond, RemoteConfigKey.kValueMetaEventDoubleFirstBuyDiamond, static hub => ref hub._metaEventDoubleFirstBuyDiamond)
        {
            isTimeless = true,
            announced = static () => EventRuns.EachHalfYear("first-one", new FireBase_MetaEvent_DoubleFirstBuyDiamond_Value { isActive = 1 }),
        };

    /// <summary>The packs that the player has had with twice the diamonds.</summary>
    public List<string> boughtPack = [];

    /// <summary>0 turns it off.</summary>
    public int isActive;

    public override bool HasStarted => true;

    public override bool IsStillActive => true;

    public override bool IsEventRunning => isActive != 0 && base.IsEventRunning;

    public bool CanBuyX2(string packId) => !boughtPack.Contains(packId);

    /// <summary>A pack was paid.</summary>
    public void BoughtPack(string packId)
    {
        if (!CanBuyX2(packId)) return;
        boughtPack.Add(packId);
        MetaEventHubStorage.ExecuteSave();
    }

    protected override void InitDataFromJsonString(string json)
    {
        if (json != "") isActive = JsonConvert.DeserializeObject<FireBase_MetaEvent_DoubleFirstBuyDiamond_Value>(json)?.isActive ?? 0;
    }
}

public sealed partial class MetaEventHubData
{
    public MetaEvent_DoubleFirstBuyDiamond? _metaEventDoubleFirstBuyDiamond;
}

public sealed class FireBase_MetaEvent_DoubleFirstBuyDiamond_Value : FireBase_Event_Value
{
    public int isActive;
}
