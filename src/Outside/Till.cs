/*
 * Sells products for pocket money and keeps the accounts in a book that is written to a file. Open
 * must come first, as it fills the products, the listener and the book; Serve then says whose
 * purse and sales are meant. A purchase goes from Buy through the window to Sell, which has Charge
 * take the money and then delivers. The sale stays in the book until Finish strikes it out, so one
 * that was cut short is delivered again by the next Serve. All answers go to the one listener that
 * was given to Open.
 */
using Halvane.Game;
using Newtonsoft.Json;

namespace Halvane.Outside;

/// <summary>
/// Stands in for the platform's store. It takes pocket money, which the player gets for flying. What was paid stands in a file
/// until the game has finished it.
/// </summary>
public sealed partial class Till(string file) : IBillingStore
{
    const float PayingSeconds = 1, LateSeconds = 30, SlowSeconds = 5;

    sealed record Sale(string ProductId, string TransactionId)
    {
        /// <summary>The account that gets it; empty as long as a guest has no other.</summary>
        public string Buyer { get; set; } = "";
    }

    /// <param name="Asked">What somebody stood at the till with when the game was closed.</param>
    sealed record Book(List<Sale> Sales, HashSet<string> Asked)
    {
        /// <summary>
        /// A file that lacks this entry leaves the empty list in place; one that has null here is
        /// turned down by Open.
        /// </summary>
        public List<Subscription> Subscriptions { get; init; } = [];

        /// <summary>What each account has to spend.</summary>
        public Dictionary<string, Savings> Purses { get; init; } = [];
    }

    /// <summary>Speaks the player's language, also once he has chosen another.</summary>
    sealed record Ware(ProductPackage Package) : StoreProduct(Package.Id, "", "", Package.PriceAsString, Package.PriceAsDecimal, "USD")
    {
        public override string Title => Package.Name;

        public override string Description => Package.Description;
    }

    Dictionary<string, ProductPackage> packages = [];
    Dictionary<string, StoreProduct> products = [];
    /// <summary>
    /// Until Open puts the game's listener here, answers go nowhere.
    /// </summary>
    Action<StoreAnswer> answered = static _ => { };
    Book book = new([], []);
    /// <summary>
    /// Empty for a guest.
    /// </summary>
    string buyer = "";

    public Manner Manner { get; set; }

    public bool IsTried { private get; set; }

    public async Task<IReadOnlyList<StoreProduct>> Open(IReadOnlyCollection<ProductPackage> wanted, Action<StoreAnswer> hear)
    {
        await Wait.RealSeconds(Manner == Manner.Slow ? SlowSeconds : 0);
        // Thrown before anything is replaced, so an earlier catalogue and book stay as they were.
        if (Manner == Manner.Absent) throw new StoreProblem(StoreProblem.Kind.PurchasingUnavailable, "Nobody answers");
        packages = wanted.ToDictionary(static product => product.Id);
        (answered, products) = (hear, wanted.ToDictionary(static product => product.Id, static StoreProduct (product) => new Ware(product)));
        // If there is no file, or one of the four is null, the book in memory stays.
        if (Notebook.Read<Book>(file) is { Sales: not null, Asked: not null, Subscriptions: not null, Purses: not null } kept)
        {
            // The list may have come through whole and still hold null entries, or ones without an
            // id; these go before anything looks at them.
            kept.Sales.RemoveAll(static sale => sale is not { TransactionId: not null });
            kept.Subscriptions.RemoveAll(static one => one is not { ProductId: not null });
            foreach (var (account, _) in kept.Purses.Where(static one => one.Value is null).ToArray()) kept.Purses.Remove(account);
            book = kept;
        }
        return [.. products.Values];
    }

    public void Serve(string account)
    {
        buyer = account;
        // True when a guest has left something behind, or the account has no purse yet.
        if (account != "" && (book.Sales.Exists(static sale => sale.Buyer == "") || book.Subscriptions.Exists(static one => one.Buyer == "") || !book.Purses.ContainsKey(account)))
        {
            TakeAlong(account);
            foreach (var sale in book.Sales.Where(static sale => sale.Buyer == "")) sale.Buyer = account;
            // FindAll gives a list of its own, which is needed because TakeAlong removes from and
            // adds to the book's.
            foreach (var subscription in book.Subscriptions.FindAll(static one => one.Buyer == "")) TakeAlong(subscription, account);
            Save();
        }
        // The sales it returns can be ignored here: they already stand in the book under this
        // buyer, and the loop below delivers them with the rest.
        Renew();
        foreach (var product in packages.Keys.Where(IsSubscription)) Tell(product);
        MessageBroker.Default.Publish(new MsgPocketMoneyChanged());
        // Goes through a copy, as a listener that calls Finish at once changes the book's list.
        foreach (var sale in book.Sales.FindAll(sale => sale.Buyer == account)) Deliver(sale);
        foreach (var product in book.Asked.ToArray()) Refuse(product, PurchaseFailureReason.UserCancelled);
        // Serve may be called again for another account, but the renewing loop never ends and
        // looks up the buyer anew each round, so one is enough.
        if (isRenewing) return;
        isRenewing = true;
        KeepRenewing().Forget();
    }

    public void Buy(string productId)
    {
        // Written down before the window opens. If the game is closed meanwhile, the next Serve
        // finds the question and answers it as cancelled.
        book.Asked.Add(productId);
        if (!Save())
        {
            Refuse(productId, PurchaseFailureReason.PurchasingUnavailable, "The till's book is full");
            return;
        }
        // The purse is checked again when the window closes, because a renewal may have taken
        // coins while it was open.
        TillWindow.Open(products[productId], Purse!, IsTried, choice =>
        {
            if (choice == TillWindow.Choice.Cancel) Refuse(productId, PurchaseFailureReason.UserCancelled);
            else if (choice == TillWindow.Choice.Refuse || Manner == Manner.Wrong || !CanPay(productId)) Refuse(productId, PurchaseFailureReason.PaymentDeclined, "The bank says no");
            else Sell(productId, isLate: choice == TillWindow.Choice.PayLater).Forget();
        });
    }

    public void Finish(string transactionId)
    {
        // An unknown id, or one that was finished before, changes nothing and writes nothing.
        if (book.Sales.RemoveAll(sale => sale.TransactionId == transactionId) > 0) Save();
    }

    /// <summary>Whoever closes the game meanwhile has paid all the same.</summary>
    async Task Sell(string productId, bool isLate)
    {
        // Struck out first, so that Charge writes the vanished question and the new sale in one
        // go.
        book.Asked.Remove(productId);
        if (Charge(productId) is not { } sale)
        {
            Refuse(productId, PurchaseFailureReason.PaymentDeclined, "The till's book is full");
            return;
        }
        if (isLate) answered(new PaysLater(productId));
        await Wait.RealSeconds(isLate ? LateSeconds : PayingSeconds);
        Deliver(sale);
        if (IsSubscription(productId)) Tell(productId);
    }

    /// <summary>Takes the money, and notes what it was for. Nobody pays for what would be forgotten: then it gives null.</summary>
    Sale? Charge(string productId)
    {
        // Subscribe replaces entries and does not alter them, so a shallow copy is enough to
        // restore the list.
        var (sale, before, price) = (new Sale(productId, $"{Guid.NewGuid():N}") { Buyer = buyer }, book.Subscriptions.ToArray(), PocketMoney.CoinsFor(products[productId].Price));
        book.Sales.Add(sale);
        Subscribe(productId);
        // Goes past the Purse setter, which would save and publish by itself. Here one Save covers
        // coins, sale and subscription together, and the news goes out after it has succeeded.
        Mine.Coins -= price;
        if (Save())
        {
            MessageBroker.Default.Publish(new MsgPocketMoneyChanged());
            return sale;
        }
        // Nothing was written, so all three changes are taken back in memory.
        Mine.Coins += price;
        book.Sales.Remove(sale);
        book.Subscriptions.Clear();
        book.Subscriptions.AddRange(before);
        return null;
    }

    /// <summary>
    /// The receipt is JSON in three layers, each inner one a string in the next. The order id takes
    /// the first eight digits of the transaction: 3f2a9c01... becomes TILL-3F2A9C01.
    /// </summary>
    void Deliver(Sale sale) => answered(new Paid(sale.ProductId, sale.TransactionId, JsonConvert.SerializeObject(new
    {
        Store = "Till",
        TransactionID = sale.TransactionId,
        Payload = JsonConvert.SerializeObject(new { json = JsonConvert.SerializeObject(new { orderId = $"TILL-{sale.TransactionId[..8].ToUpperInvariant()}" }), signature = "" }),
    })) { Buyer = sale.Buyer });

    /// <summary>
    /// Answers even when the book can't be written, so the game does not wait in vain.
    /// </summary>
    void Refuse(string productId, PurchaseFailureReason reason, string? message = null)
    {
        book.Asked.Remove(productId);
        Save();
        answered(new NotPaid(productId, reason, message));
    }

    /// <summary>Says whether it was written. A full disk must not keep the till from answering.</summary>
    bool Save()
    {
        // Other faults than these two pass through to the caller.
        try
        {
            Notebook.Write(file, book);
            return true;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"The till's book could not be written: {fault.Message}");
            return false;
        }
    }
}
