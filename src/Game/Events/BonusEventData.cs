using Newtonsoft.Json.Linq;

namespace Halvane.Game;

/// <summary>A live event that makes one thing better by so many percent. This build plans none; whoever runs the game announces them when he likes.</summary>
public sealed class BonusEventData : IEventData
{
    /// <summary>More VIP points with every pack of diamonds.</summary>
    public static readonly MetaEvent<BonusEventData> VipPoints = new(Type.MetaEvent_00, "ValueMetaEvent00", static hub => ref hub._metaEvent00Data) { isGlobal = true };

    /// <summary>Wings cost less.</summary>
    public static readonly MetaEvent<BonusEventData> Wings = new(Type.MetaEvent_03, "ValueMetaEvent03", static hub => ref hub._metaEvent03Data) { isGlobal = true };

    /// <summary>Pets learn more from others.</summary>
    public static readonly MetaEvent<BonusEventData> Meals = new(Type.MetaEvent_09, "ValueMetaEvent09", static hub => ref hub._metaEvent09Data) { isGlobal = true };

    /// <summary>Opening an egg at once costs less.</summary>
    public static readonly MetaEvent<BonusEventData> Eggs = new(Type.MetaEvent_13, "ValueMetaEvent13", static hub => ref hub._metaEvent13Data) { isGlobal = true };

    public float percent;

    /// <summary>What one of them brings now; 0 while it is not on.</summary>
    public static float Now(MetaEvent<BonusEventData> live) => DataManager.IsInited && live.Current is { IsEventRunning: true } bonus ? bonus.percent : 0;

    /// <summary>A price that is lower while one of them runs.</summary>
    public static int Lower(int price, MetaEvent<BonusEventData> live) => (int)Math.Ceiling((100 - Math.Clamp((double)Now(live), 0, 100)) * price / 100);

    /// <summary>An amount that is larger while one of them runs.</summary>
    public static int Raise(int amount, MetaEvent<BonusEventData> live) => (int)Math.Ceiling((100 + (double)Now(live)) * amount / 100);

    protected override void InitDataFromJsonString(string json) => percent = (float?)JObject.Parse(json)[myType switch
    {
        Type.MetaEvent_00 => "percentVipPointBonus",
        Type.MetaEvent_03 => "percentDiamondDecrease",
        Type.MetaEvent_09 => "percentEXPReceivedInLevelingIncrease",
        _ => "percentDiscount",
    }] ?? 0;
}

public sealed partial class MetaEventHubData
{
    public BonusEventData? _metaEvent00Data, _metaEvent03Data, _metaEvent09Data, _metaEvent13Data;
}
