using Halvane.Framework;

namespace Halvane.Game;

/// <summary>What a grant has done in the game, for whoever shows it.</summary>
public sealed class HvGrant
{
    /// <summary>All that has reached the player.</summary>
    public List<WSRewardData> Granted { get; } = [];

    /// <summary>What the game can't make, or the player can't have.</summary>
    public List<ItemAmount> Skipped { get; } = [];

    /// <summary>What has come out of things that only chance knows, by what they were.</summary>
    public List<(ItemAmount Item, List<ItemAmount> Shown)> Rolled { get; } = [];

    /// <summary>The very pieces of equipment that were made, beside the words for them.</summary>
    public List<(ItemAmount Shown, WSRewardData Reward)> Details { get; } = [];

    /// <summary>Letters in which the player finds what he may choose.</summary>
    public List<MailDetail> ChoiceMails { get; } = [];

    /// <summary>The items as the player should see them: eggs as what was in them.</summary>
    public IReadOnlyList<ItemAmount> Shown(IReadOnlyList<ItemAmount> items) =>
        [.. items.SelectMany(item => Rolled.FindIndex(one => one.Item == item) is >= 0 and var index ? Rolled[index].Shown : [item])];
}
