using Newtonsoft.Json;
using static Halvane.Game.MailDetail.MailType;

namespace Halvane.Game;

/// <summary>What is new in the game, as the remote configuration announces it: a mail for each entry, in all languages.</summary>
public sealed class UpdateAnnouncementData
{
    /// <summary>Another number than the last one makes the players' mails anew.</summary>
    public int Version;
    public MailBoxData[] ListMailBoxData = [];

    /// <summary>Three minutes into a run nobody is busy with arriving any more.</summary>
    const float DelaySeconds = 180;

    /// <summary>In place of a version, as long as a new player has had no letter.</summary>
    public const int OfNewGame = -1;

    const int SecondsKept = 30 * 86400;

    const string DefaultLanguageCode = "en";

    static Game.MailBoxData Mails => DataManager.Instance.mailBoxData;

    /// <summary>Looks for news once in each game that is played, and puts back letters that have gone. Who is new is welcomed.</summary>
    public async Task DelayFetchAndUpdateData()
    {
        await Seconds(DelaySeconds);
        await Until(static () => !ApplicationManager.IsInGameplayScene);
        // The player may have taken another game over meanwhile.
        if (DataManager.Instance?.updateAnnouncementData != this) return;
        try
        {
            var announced = JsonConvert.DeserializeObject<UpdateAnnouncementData>(BackendServices.GetValueRemoteConfig(RemoteConfigKey.kAppUpdateInfo));
            if (Version == OfNewGame)
            {
                // Changes are for those who know how it was.
                Version = announced?.Version ?? 0;
                Mails.CreateAndAddNewMail("welcome", "localize:Letter/Welcome/Title", Message, "localize:Letter/Welcome/Text", "", SecondsKept);
                DataManager.ExecuteSave();
                return;
            }
            var isNew = announced is not null && announced.Version != Version;
            if (isNew) (Version, ListMailBoxData) = (announced!.Version, announced.ListMailBoxData ?? []);
            if (!isNew && IsMailBoxCorrespondingWithData) return;
            Mails.listMails?.RemoveAll(static mail => mail.kind == ContentUpdate);
            foreach (var news in ListMailBoxData)
                Mails.CreateAndAddNewMail(IdOf(news), Constant.ProductName, ContentUpdate, JsonConvert.SerializeObject(news.UpdateMessage), news.DisplayVersion ?? "", SecondsKept);
            DataManager.ExecuteSave();
        }
        catch (JsonException fault)
        {
            Log.Error($"The news of an update can't be read: {fault.Message}");
        }
    }

    /// <summary>Whether the newest letter is still there.</summary>
    bool IsMailBoxCorrespondingWithData => ListMailBoxData is not [.., var last] || Mails.listMails?.Exists(mail => mail.kind == ContentUpdate && mail.id == IdOf(last)) == true;

    string IdOf(MailBoxData news) => $"{Version}_{news.DisplayVersion}";

    /// <summary>A letter's title and text in the player's language, else in English, else in whatever there is, and its season.</summary>
    public static (string Title, string Message, SeasonTheme Season) GetUpdateMessage(string? rawMessageInput, string currentLanguageCode)
    {
        if (string.IsNullOrEmpty(rawMessageInput))
        {
            Log.Error("Message Is Empty");
            return ("", "", SeasonTheme.Default);
        }
        try
        {
            var panel = JsonConvert.DeserializeObject<PanelData?>(rawMessageInput) ?? default;
            if (panel.Message is not { Length: > 0 } said) throw new JsonException("It says nothing in any language.");
            var chosen = said.Where(one => one.LanguageCode == currentLanguageCode).Concat(said.Where(static one => one.LanguageCode == DefaultLanguageCode)).Concat(said).First();
            return (chosen.Title ?? "", chosen.Message ?? "", panel.PopupTheme);
        }
        catch (JsonException fault)
        {
            Log.Error($"This is error when deserialize message. Msg = {rawMessageInput}");
            return ("There is somethings error", $"Can not fetch the update message. Error MSG: {fault.Message}", SeasonTheme.Default);
        }
    }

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
