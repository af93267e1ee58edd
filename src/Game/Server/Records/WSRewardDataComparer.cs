using static Halvane.Game.WSRewardData.RewardType;

namespace Halvane.Game;

/// <summary>Tells whether two rewards are of the same thing, however much there is of it. Each ship is a thing of its own.</summary>
public sealed class WSRewardDataComparer : IEqualityComparer<WSRewardData>
{
    public bool Equals(WSRewardData? x, WSRewardData? y) =>
        ReferenceEquals(x, y) || x is not null && y is not null && x.type != mount && ThingOf(x) == ThingOf(y);

    public int GetHashCode(WSRewardData reward) => ThingOf(reward).GetHashCode();

    static (WSRewardData.RewardType, int? Id, int? Grade) ThingOf(WSRewardData reward) => reward.type switch
    {
        item => (item, (int)reward.item!.infoId, 0),
        pet => (pet, (int)reward.pet!.petType, reward.pet.levelEvolution),
        mount => (mount, 0, 0),
        _ => (equipment, (int?)reward.equipment?.infoId, (int?)reward.equipment?.rarity),
    };
}
