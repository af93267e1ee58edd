namespace Halvane.Framework;

/// <summary>Held while a module pays, so that nobody counts what it pays.</summary>
public static class ModulePayout
{
    static PayoutDepth Current => World.Current.Lasting<PayoutDepth>();

    public static bool IsGranting => Current.IsGranting;

    public static void Enter() => Current.Enter();

    public static void Exit() => Current.Exit();
}

/// <summary>The same for converters: what they give, no converter counts.</summary>
public static class ConverterPayout
{
    sealed class Depth : PayoutDepth;

    static Depth Current => World.Current.Lasting<Depth>();

    public static bool IsGranting => Current.IsGranting;

    public static void Enter() => Current.Enter();

    public static void Exit() => Current.Exit();
}

/// <summary>Held while something is handed over that the player isn't looking at: what converters pay for it is told in the same breath, not in a popup out of the blue.</summary>
static class PassingPayout
{
    sealed class Basket
    {
        public List<ItemAmount>? paid;
    }

    /// <summary>Hands it over, and gives back what converters have paid for it.</summary>
    public static IReadOnlyList<ItemAmount> During(Action handOver)
    {
        var basket = World.Current.Lasting<Basket>();
        var outer = basket.paid;
        List<ItemAmount> paid = basket.paid = [];
        try
        {
            handOver();
        }
        finally
        {
            basket.paid = outer;
        }
        return paid;
    }

    /// <returns>Whether somebody else tells the player of it.</returns>
    public static bool Take(IEnumerable<ItemAmount> paid)
    {
        if (World.Current.Lasting<Basket>().paid is not { } basket) return false;
        basket.AddRange(paid);
        return true;
    }
}

class PayoutDepth
{
    int depth;

    public bool IsGranting => depth > 0;

    public void Enter() => depth++;

    public void Exit() => depth = Math.Max(0, depth - 1);
}
