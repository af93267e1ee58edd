namespace Halvane.Game;

/// <summary>What is new in the game, as the remote configuration announces it: a mail for each entry, in all languages.</summary>
public sealed class UpdateAnnouncementData
{
    /// <summary>Another number than the last one makes the players' mails anew.</summary>
    public int Version;
    public MailBoxData[] ListMailBoxData = [];

    public struct MailBoxData
    {
        public string? DisplayVersion;
        public PanelData UpdateMessage;
    }

    public struct PanelData
    {
        public SeasonTheme PopupTheme;
        public MessageData[] Message;
    }

    public struct MessageData
    {
        public string? LanguageCode, Title, Message;
    }
}
