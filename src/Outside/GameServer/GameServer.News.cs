namespace Halvane.Outside;

// What all players are told, such as when the game will be looked after.
public sealed partial class GameServer
{
    static readonly News[] Usual =
    [
        new("league", 1, new()
        {
            ["en"] = "The League's week ends on Monday: fly your best run before then!",
            ["de"] = "Die Liga-Woche endet am Montag: Flieg vorher noch deinen besten Flug!",
            ["ja"] = "リーグの週は月曜に終わります。それまでに最高の飛行を！",
        }),
        new("mail", 1, new()
        {
            ["en"] = "Gifts in your mailbox don't wait for ever. Have you looked today?",
            ["de"] = "Geschenke im Postfach warten nicht ewig. Schon nachgesehen?",
            ["ja"] = "メールのプレゼントには期限があります。今日はもう確認しましたか？",
        }),
    ];

    readonly string newsFile;

    /// <param name="repeat">How often it passes in a run of the game; 0 for again and again.</param>
    /// <param name="message">By language; English for the others.</param>
    sealed record News(string _id, int repeat, Dictionary<string, string> message);

    object Announcements(string language) => new
    {
        announcement = Notebook.ReadList(newsFile, Usual).Select(news => new { news._id, news.repeat, message = news.message.GetValueOrDefault(language) ?? news.message.GetValueOrDefault("en", "") }),
    };
}
