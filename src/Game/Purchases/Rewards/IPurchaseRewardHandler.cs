namespace Halvane.Game;

/// <summary>
/// Knows the products of one kind: what they cost and give, and what else a purchase of them changes. Each class of this kind
/// takes part by itself.
/// </summary>
public interface IPurchaseRewardHandler
{
    /// <summary>What the store is to be told of, as far as no table does.</summary>
    IEnumerable<ProductPackage> Products => [];

    /// <summary>Whether it comes before those that know their products by name.</summary>
    bool IsAskedFirst => false;

    /// <summary>One of each kind.</summary>
    static List<IPurchaseRewardHandler> NewOfEachKind() =>
    [
        .. from type in typeof(IPurchaseRewardHandler).Assembly.GetTypes()
           where type is { IsClass: true, IsAbstract: false } && type.IsAssignableTo(typeof(IPurchaseRewardHandler))
           let handler = (IPurchaseRewardHandler)Activator.CreateInstance(type)!
           orderby handler.IsAskedFirst descending
           select handler,
    ];

    /// <summary>What a product gives; null if it is none of these. Changes nothing.</summary>
    List<WSRewardSerializeData>? TryGenerateSerializedRewards(InAppPurchaseTransaction transaction);

    /// <summary>What a pass or a card has for its buyer after that; null if it is none of these.</summary>
    GoodsToCome? ToCome(string productId) => null;

    /// <summary>The product is paid: does all that is to be done beside giving its rewards. False if it is none of these.</summary>
    /// <exception cref="InAppPurchaseFailureException">It can't be given.</exception>
    bool VerifyBeforeClaim(InAppPurchaseTransaction transaction);

    /// <summary>The player has seen what he got.</summary>
    void OnRewarded() { }
}

/// <summary>What a purchase brings later.</summary>
/// <param name="When">Tells the player when: with the levels of a pass, or day by day.</param>
public sealed record GoodsToCome(string When, List<WSRewardData> Goods)
{
    public static GoodsToCome WithLevels(IEnumerable<WSRewardData> goods) => new(Texts.Get("Till/ToCome"), [.. goods]);
}

/// <summary>One that gives the rewards itself, and shows them.</summary>
public interface IPurchaseRewardGranter : IPurchaseRewardHandler
{
    Task<bool> TaskGrantRewards(InAppPurchaseTransaction transaction, CancellationToken cancel);

    Task<bool> TaskPresentRewards(CancellationToken cancel);
}
