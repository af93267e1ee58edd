using Newtonsoft.Json;

namespace Halvane.Game.Debug.Tools;

/// <summary>
/// For developers: makes the announcement of an update from notes that are written in English, and perhaps in other
/// languages. Its text is then published in the remote configuration.
/// </summary>
public sealed class UpdateHelper
{
    const string English = "en";

    /// <summary>These are always written by hand.</summary>
    static readonly string[] Written = [English, "vi"];

    public HelperUpdate UpdateInfo = new();

    /// <summary>The colour of the headings.</summary>
    public Color ColorTitle = Color.White;

    /// <summary>Fills the other languages from the English notes.</summary>
    /// <param name="translate">Gives a text in another language: the text, its language, the other one.</param>
    public void ScanAndTranslate(Func<string, string, string, string> translate)
    {
        foreach (var panel in UpdateInfo.ListPanelUpdate)
        {
            if (Array.Find(panel.Content, content => content.LanguageCode == English) is not { } english) continue;
            foreach (var content in panel.Content.Where(content => !Written.Contains(content.LanguageCode)))
            {
                content.Title = To(english.Title);
                content.Message = [.. english.Message.Select(message => new HelperMessage { SubTitle = To(message.SubTitle), Message = To(message.Message) })];

                string To(string text) => translate(text, English, content.LanguageCode);
            }
        }
    }

    /// <summary>The announcement as it is published.</summary>
    public string GetData() => JsonConvert.SerializeObject(new UpdateAnnouncementData
    {
        Version = UpdateInfo.TotalVersion,
        ListMailBoxData = [.. UpdateInfo.ListPanelUpdate.Select(panel => new UpdateAnnouncementData.MailBoxData
        {
            DisplayVersion = panel.DisplayVersion,
            UpdateMessage = new() { PopupTheme = panel.Theme, Message = [.. panel.Content.Select(Write)] },
        })],
    });

    UpdateAnnouncementData.MessageData Write(HelperContent content) => new()
    {
        LanguageCode = content.LanguageCode,
        Title = content.Title,
        Message = string.Concat(content.Message.Select(message => $"<color={ColorTitle.ToString().ToUpperInvariant()}>{message.SubTitle}</color>\n{message.Message}\n\n")),
    };
}

public sealed class HelperUpdate
{
    public int TotalVersion = 100;
    public HelperUpdatePanel[] ListPanelUpdate = [];
}

public sealed class HelperUpdatePanel
{
    public SeasonTheme Theme;
    public string DisplayVersion = "";
    public HelperContent[] Content = [];
}

public sealed class HelperContent
{
    public string LanguageCode = "", Title = "";
    public HelperMessage[] Message = [];
}

public sealed class HelperMessage
{
    public string SubTitle = "", Message = "";
}
