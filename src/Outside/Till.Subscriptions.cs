using Halvane.Game;

namespace Halvane.Outside;

// What is paid again and again, until the player ends it.
public sealed partial class Till
{
    const float SecondsBetweenRenewals = 60;

    bool isRenewing;

    /// <param name="Next">When it is to be paid again, or is over.</param>
    sealed record Subscription(string ProductId, DateTimeOffset Next)
    {
        public string Buyer { get; set; } = "";

        public bool IsEnded { get; set; }
    }

    public void ManageSubscription(string productId) => TillWindow.AskToEnd(products[productId], () =>
    {
        if (SubscriptionTo(productId) is { } ended)
        {
            ended.IsEnded = true;
            if (!Save()) ended.IsEnded = false;
        }
        Tell(productId);
    });

    bool IsSubscription(string productId) => packages.GetValueOrDefault(productId) is { Type: ProductType.Subscription };

    Subscription? SubscriptionTo(string productId) => book.Subscriptions.Find(one => one.ProductId == productId && one.Buyer == buyer);

    /// <summary>Who takes one up again has the rest of what he has paid for first.</summary>
    void Subscribe(string productId)
    {
        if (!IsSubscription(productId)) return;
        var (before, now) = (SubscriptionTo(productId), TrustedTime.Current.UtcNow);
        if (before is not null) book.Subscriptions.Remove(before);
        book.Subscriptions.Add(new(productId, (before?.Next > now ? before.Next : now).AddDays(packages[productId].Days)) { Buyer = buyer });
    }

    /// <summary>A guest's goes with him into his account. Who has the same there has paid for the time of both, and from then on pays for one.</summary>
    void TakeAlong(Subscription guests, string account)
    {
        book.Subscriptions.Remove(guests);
        var (own, now) = (book.Subscriptions.Find(one => one.ProductId == guests.ProductId && one.Buyer == account), TrustedTime.Current.UtcNow);
        if (own is not null) book.Subscriptions.Remove(own);
        var next = own is null || own.Next <= now ? guests.Next : guests.Next <= now ? own.Next : own.Next + (guests.Next - now);
        book.Subscriptions.Add(guests with { Next = next, Buyer = account, IsEnded = guests.IsEnded && own is null or { IsEnded: true } });
    }

    /// <summary>Lets the buyer pay again for what is due, once for all the time that he was away. What he can't pay waits until he can.</summary>
    List<Sale> Renew() => [.. packages.Keys.Where(product => IsSubscription(product) && IsDue(product) && CanPay(product)).Select(Charge).OfType<Sale>()];

    /// <summary>Nobody pays again before he has got what he has paid for.</summary>
    bool IsDue(string product) => SubscriptionTo(product) is { IsEnded: false } due && due.Next <= TrustedTime.Current.UtcNow && TrustedTime.Current.MaySettlePaid
        && !book.Sales.Exists(sale => sale.ProductId == product && sale.Buyer == buyer);

    /// <summary>A subscription may fall due, or the purse be full enough for it, while the game is open.</summary>
    async Task KeepRenewing()
    {
        while (true)
        {
            await Wait.RealSeconds(SecondsBetweenRenewals);
            foreach (var sale in Renew())
            {
                Tell(sale.ProductId);
                Deliver(sale);
            }
        }
    }

    void Tell(string product)
    {
        var subscription = SubscriptionTo(product);
        answered(new SubscriptionStands(product, subscription is { IsEnded: false }, subscription?.Next) { Buyer = buyer });
    }
}
