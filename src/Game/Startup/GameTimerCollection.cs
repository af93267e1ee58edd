namespace Halvane.Game;

public sealed partial class ApplicationManager
{
    public static GameTimerCollection TimerCollection => World.Current.Lasting<GameTimerCollection>();

    /// <summary>Measures, in seconds, how long players wait around a battle and how long they fight.</summary>
    public sealed class GameTimerCollection
    {
        double _realTimeLoadStartBattle, _timeStartBattleDuration;

        static double RealNow => World.Current.Clock.RealNow;

        /// <summary>A battle was chosen and begins to load.</summary>
        public void BeginStartBattleLoadingTime() => _realTimeLoadStartBattle = RealNow;

        public double GetStartBattleLoadingTime() => RealNow - _realTimeLoadStartBattle;

        /// <summary>The fight begins. What it is paused for does not count.</summary>
        public void BeginBattleDuration() => _timeStartBattleDuration = Time.Now;

        public double GetBattleDuration() => Time.Now - _timeStartBattleDuration;
    }
}
