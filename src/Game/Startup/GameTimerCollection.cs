namespace Halvane.Game;

public sealed partial class ApplicationManager
{
    GameTimerCollection? timers;

    public GameTimerCollection TimerCollection => timers ??= new();

    /// <summary>Measures how long players wait around a battle.</summary>
    public sealed class GameTimerCollection
    {
        double loadingSince;

        /// <summary>A battle was chosen and begins to load.</summary>
        public void BeginStartBattleLoadingTime() => loadingSince = World.Current.Clock.RealNow;

        /// <summary>In seconds.</summary>
        public double GetStartBattleLoadingTime() => World.Current.Clock.RealNow - loadingSince;
    }
}
