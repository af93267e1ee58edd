namespace Halvane.Game;

/// <summary>A mail as the server sends it.</summary>
public sealed class WSMail
{
    public string id = "", name = "";
    public MailDetail.MailType kind;
    public string? avatar;
    public WSRewardData? reward;
    public bool hasSeen;
    public int timeLeft;
    public string? friendName, eventName, message;
}
