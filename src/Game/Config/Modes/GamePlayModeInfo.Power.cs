namespace Halvane.Game;

// How strong the player's team is, for modes whose enemies grow with it.
public partial class GamePlayModeInfo
{
    public virtual float GetTotalTeamPowerInWaveManager()
    {
        Unbuilt.Call("weighs the player's team");
        return 0;
    }
}
