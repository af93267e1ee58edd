namespace Halvane.Game;

public sealed class WSSubmitGiftCodeResponse : WSBaseDataResponse
{
    public List<WSRewardData>? rewards;
    public int gold, diamond;
}
