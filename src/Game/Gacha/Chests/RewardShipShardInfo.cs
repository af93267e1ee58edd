using Newtonsoft.Json;

namespace Halvane.Game;

/// <summary>Which ships a chest has parts of, and how many.</summary>
/// <param name="numTypePerOpen">Of so many ships.</param>
/// <param name="gradeRateInfo">How often ships come that begin with one star, two stars, and so on.</param>
/// <param name="quantityInfo">All parts together.</param>
/// <param name="allowDuplicate">Other than 0 where one ship may come twice.</param>
/// <param name="allowShipUnlockByAds">Other than 0 where ships may come that videos unlock.</param>
public sealed record RewardShipShardInfo(int numTypePerOpen, GradeRateInfo gradeRateInfo, QuantityRewardInfo quantityInfo, int allowDuplicate = 0, int allowShipUnlockByAds = 0)
{
    /// <summary>From a text of the remote configuration. A chest must never be sold empty, so one without ships or parts is refused.</summary>
    public static RewardShipShardInfo Read(string remote) =>
        JsonConvert.DeserializeObject<RewardShipShardInfo>(remote) is { numTypePerOpen: > 0, gradeRateInfo.levelValue.Length: > 0, quantityInfo.value.Count: > 0 } shards
        && shards.quantityInfo.value.TrueForAll(one => one.rdValue.min >= shards.numTypePerOpen && one.rdValue.max >= one.rdValue.min)
            ? shards : throw new FormatException($"No ships or parts in: {remote}");
}

/// <summary>How often something comes with one star, two stars, and so on.</summary>
public sealed record GradeRateInfo(float[] levelValue)
{
    /// <summary>Stars by chance; one where nothing weighs anything.</summary>
    public int GetGrade(Random? stream = null) => 1 + Weightable.Pick([.. Enumerable.Range(0, levelValue.Length)], star => levelValue[star], stream);
}

/// <summary>Ranges of which chance takes one, and then a number from it.</summary>
public sealed record QuantityRewardInfo(List<RandomValueWithWeight> value)
{
    public int Random(Random? stream = null) => Weightable.Randomize(value, stream) is { rdValue: var range } ? (int)(stream ?? World.Current.Random).Range(range.min, range.max) : 0;
}

public sealed class RandomValueWithWeight : Weightable
{
    public RandomValue rdValue;
}

/// <summary>Parts of a ship that were drawn, and with how many stars the ship begins.</summary>
public readonly record struct ResultShipShardRandom(int star, ItemInfo.ItemID shipShard, int quantity)
{
    public WSRewardData ToReward() => new(shipShard, quantity);
}
