using System.Globalization;
using Newtonsoft.Json;

namespace Halvane.Game;

/// <summary>Gold for diamonds. The further the player is in the story, the more of it.</summary>
public sealed class WSGoldPack
{
    public int packageId { get; init; }

    /// <summary>The price.</summary>
    public int diamondObscured { get; init; }

    /// <summary>What it gives at the story's first stage.</summary>
    public int goldObscured { get; init; }

    /// <summary>What each later stage adds: <c>from:to:gold</c>, with commas between.</summary>
    public string offsetConfig { get; init; } = "";

    /// <summary>Only every so many stages add something.</summary>
    public int stageRatio { get; init; } = 1;

    public int diamond => diamondObscured;

    public int gold => Rained(UsualGold);

    /// <summary>What becomes of the shop's gold while it rains.</summary>
    public static int Rained(int gold) => (int)MathF.Round((100 + BonusEventData.Now(BonusEventData.GoldRain)) * gold / 100);

    /// <summary>The same when no event adds anything.</summary>
    public int UsualGold
    {
        get
        {
            var stage = DataManager.Instance.storyModeData.currentMap;
            var steps = stageRatio == 0 ? 0 : stage / stageRatio;
            return (int)MathF.Floor(offsetAtStage(stage) * steps + goldObscured);
        }
    }

    /// <summary>The same from the remote configuration, if it says anything about this pack.</summary>
    public string offsetConfigRemote => GameInformation.instance.CustomCashShopInfo.GetValueOrDefault(packageId, offsetConfig);

    public float offsetAtStage(int stage)
    {
        foreach (var piece in offsetConfigRemote.Split(','))
            if (piece.Split(':') is [var from, var to, var offset, ..] && Whole(from) <= stage && stage <= Whole(to))
                return float.TryParse(offset, CultureInfo.InvariantCulture, out var gold) ? gold : 0;
        return 0;

        static int Whole(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : 0;
    }
}

public sealed partial class GameInformation
{
    Overlay<Dictionary<int, string>> GoldPackChanges => field ??= new(
        RemoteConfigKey.kCashShopInfoOffset,
        remote => JsonConvert.DeserializeObject<List<CustomCashShopInfo>>(remote)!.DistinctBy(pack => pack.packageId).ToDictionary(pack => pack.packageId, pack => pack.offset),
        () => []);

    /// <summary>What the remote configuration lets gold packs give, by their ids.</summary>
    public IReadOnlyDictionary<int, string> CustomCashShopInfo => GoldPackChanges.Value;
}
