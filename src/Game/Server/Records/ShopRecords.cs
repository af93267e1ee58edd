using Newtonsoft.Json.Linq;

namespace Halvane.Game;

public sealed class WSGetShopDataResponse : WSBaseDataResponse
{
    public JToken? shopData;
}

public sealed class WSBuyDailyShopResponse : WSBaseDataResponse
{
    public WSRewardData? item;
}

public sealed class WSGeneralCashResponse : WSBaseDataResponse
{
    public int gold, diamond;
}

public sealed class WSExchangeDiamondToWingResponse : WSBaseDataResponse
{
    public WSStaminaInfo? staminaInfo;
    public int diamond;
}

public sealed class WSGoldResponse : WSBaseDataResponse
{
    public int gold;
}

public sealed class WSSubmitGiftCodeResponse : WSBaseDataResponse
{
    public List<WSRewardData>? rewards;
    public int gold, diamond;
}
