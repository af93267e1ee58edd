using Halvane.Game.Battle;

namespace Halvane.Game;

/// <summary>Waves that belong together.</summary>
public sealed class ListWaveController
{
    public List<WaveController> waveControllers = [];
}
