namespace Halvane.Game;

/// <summary>The lucky wheel as the player finds it today.</summary>
public sealed class WSLuckyWheelData
{
    public int spinLeft;
    public List<StackableItemData>? rewards;
    public DateTime refreshTime;
    public int refreshPrice, numberOfFreeRoll, numberOfAdsWatched;
    public List<int>? listSlotIndex;

    public float refreshTimeLeft { set => refreshTime = DateTimeHelper.Instance.GetTimeNow().AddSeconds(value); }
}
