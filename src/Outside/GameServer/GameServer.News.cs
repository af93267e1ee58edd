namespace Halvane.Outside;

// What all players are told, such as when the game will be looked after.
public sealed partial class GameServer
{
    static readonly News[] Usual =
    [
        new("word", 1, new()
        {
            ["en"] = "Something odd? Something lovely? Write to us from the settings: we read every letter.",
            ["de"] = "Etwas Seltsames? Etwas Schönes? Schreib uns aus den Einstellungen: Wir lesen jeden Brief.",
            ["ja"] = "気になること、うれしいことは、設定から教えてください。全部読んでいます。",
        }),
        new("mail", 1, new()
        {
            ["en"] = "Gifts that come by mail don't wait for ever: each letter shows how long it stays.",
            ["de"] = "Geschenke, die mit der Post kommen, warten nicht ewig: Jeder Brief zeigt, wie lange er bleibt.",
            ["ja"] = "メールで届くプレゼントには期限があります。残り時間はそれぞれのメールに出ています。",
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
