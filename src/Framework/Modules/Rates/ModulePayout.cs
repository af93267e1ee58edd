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

class PayoutDepth
{
    int depth;

    public bool IsGranting => depth > 0;

    public void Enter() => depth++;

    public void Exit() => depth = Math.Max(0, depth - 1);
}
