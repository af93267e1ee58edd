namespace Halvane.Framework;

/// <summary>Held while a module pays, so that nobody counts what it pays.</summary>
public static class ModulePayout
{
    sealed class Depth
    {
        public int Level;
    }

    static Depth Current => World.Current.Lasting<Depth>();

    public static bool IsGranting => Current.Level > 0;

    public static void Enter() => Current.Level++;

    public static void Exit() => Current.Level = Math.Max(0, Current.Level - 1);
}
