namespace Halvane.Game;

/// <summary>Where ships, their equipment and the pets are made stronger.</summary>
public static class UIUpgradeScreen
{
    public enum EUpgradeScreenTab { Invalid = -1, Vazaruda, Equipment, Pet }
}
