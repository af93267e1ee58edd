using Halvane.Game;

namespace Halvane.Outside;

// What is paid again and again, until the player ends it.
public sealed partial class Till
{
    /// <param name="Next">When it is to be paid again.</param>
    sealed record Subscription(string ProductId, DateTimeOffset Next);

    public void ManageSubscription(string productId) => TillWindow.AskToEnd(products[productId], () =>
    {
        if (book.Subscriptions.Find(one => one.ProductId == productId) is { } ended)
        {
            book.Subscriptions.Remove(ended);
            if (!Save()) book.Subscriptions.Add(ended);
        }
        Tell(productId);
    });

    bool IsSubscription(string productId) => packages.GetValueOrDefault(productId) is { Type: ProductType.Subscription };

    void Subscribe(string productId)
    {
        if (!IsSubscription(productId)) return;
        book.Subscriptions.RemoveAll(one => one.ProductId == productId);
        book.Subscriptions.Add(new(productId, DeviceClock.UtcNow.AddDays(packages[productId].Days)));
    }

    /// <summary>Lets those pay again whose time is over, once for all the time that they were away. Says of each how it stands.</summary>
    void Renew()
    {
        foreach (var product in packages.Keys.Where(IsSubscription))
        {
            var isDue = book.Subscriptions.Exists(one => one.ProductId == product && one.Next <= DeviceClock.UtcNow);
            // Nobody pays again before he has got what he has paid for.
            if (isDue && !book.Sales.Exists(sale => sale.ProductId == product))
            {
                var (sale, before) = (new Sale(product, $"{Guid.NewGuid():N}"), book.Subscriptions.ToArray());
                book.Sales.Add(sale);
                Subscribe(product);
                if (!Save())
                {
                    book.Sales.Remove(sale);
                    book.Subscriptions.Clear();
                    book.Subscriptions.AddRange(before);
                }
            }
            Tell(product);
        }
    }

    void Tell(string product) => answered(new SubscriptionStands(product, book.Subscriptions.Exists(one => one.ProductId == product)));
}
