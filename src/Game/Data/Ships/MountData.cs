namespace Halvane.Game;

/// <summary>The player's ships and the one in use.</summary>
public sealed partial class MountData : IDisposable
{
    public void InitData() { }

    public void Dispose() { }
}
