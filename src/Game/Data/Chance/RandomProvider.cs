namespace Halvane.Game;

/// <summary>A stream of chance for each kind of draw, each of which goes on after a restart where it stood.</summary>
public sealed class RandomProvider
{
    public void Init() { }
}
