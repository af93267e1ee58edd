using Newtonsoft.Json.Linq;

namespace Halvane.Game;

/// <summary>What is sold for money and for diamonds.</summary>
public sealed partial class WSCashShopInfo
{
    public List<WSDiamondPack> diamondPacks = [];
    public List<WSWingPack> wingPacks = [];
    public List<WSGoldPack> goldPacks = [];
    public List<WeeklyPackInfo> weeklyPacks = [];
    public List<WSDiamondPack> EventGiftedRoadTokenPacks = [];
}

public class WSDiamondPack
{
    /// <summary>The store's name of it.</summary>
    public string packageId = "";

    public List<WSRewardData> rewards = [];
}

/// <summary>A pack that gives something every day for a time.</summary>
public sealed class WeeklyPackInfo : WSDiamondPack
{
    /// <summary>In seconds.</summary>
    public int duration;

    public int durationInDay => duration / 86400;
}

/// <summary>Gold for diamonds. The further the player is in the story, the more of it.</summary>
public sealed partial class WSGoldPack
{
    public int packageId;

    /// <summary>The price.</summary>
    public int diamondObscured;

    /// <summary>What it gives at least.</summary>
    public int goldObscured;

    /// <summary>What each stage adds, as <c>from:to:gold</c> with commas between.</summary>
    public string offsetConfig = "";

    public int stageRatio = 1;

    public int diamond => diamondObscured;

    public int gold => goldObscured;
}

/// <summary>Stamina for diamonds.</summary>
public sealed class WSWingPack
{
    public int packageId, diamondObscured, wingObscured;

    public int diamond => diamondObscured;

    public int wing => wingObscured;
}

/// <summary>The weekly packs that the player has or could have.</summary>
public sealed partial class WSGetCashShopDataResponse : WSBaseDataResponse
{
    public List<WSSpecialPack>? specialPacks;

    public void Init() { }

    /// <summary>Has one entry for each weekly pack that there is, and no other.</summary>
    public void InitSpecialPackIfNeeded() { }

    public void CheckAndFixDateTimeBug() { }
}

public sealed partial class WSSpecialPack
{
    public string packageId = "";
    public bool isSubscribed;
    public DateTime expireTime;
    public string? backgroundUrl;
}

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
