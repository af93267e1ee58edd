namespace Halvane.Game;

// Wings grow back while the player looks on.
public sealed partial class MainMenuScreenController
{
    Routine coroutineCountdownEnergy;

    void StartCountDownEnergy()
    {
        StopCountDownEnergyGainTime();
        StartRoutine(coroutineCountdownEnergy = CountDown());
    }

    public void StopCountDownEnergyGainTime() => coroutineCountdownEnergy.Stop();

    static async Routine CountDown()
    {
        while (true)
        {
            var player = DataManager.Instance.playerData;
            player.reCaculateStamina();
            var isFull = player.staminaInfo.stamina >= player.maxStamina;
            var left = isFull ? TimeSpan.Zero : player.timeToRegainStamina - DateTimeHelper.Instance.GetTimeNow();
            MessageBroker.Default.Publish(new MsgStaminaRegen(left.Minutes, left.Seconds));
            if (isFull) return;
            await Seconds(1);
        }
    }
}
