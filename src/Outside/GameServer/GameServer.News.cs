namespace Halvane.Outside;

// What all players are told, such as when the game will be looked after.
public sealed partial class GameServer
{
    readonly string newsFile;

    /// <param name="repeat">How often it passes in a run of the game; 0 for again and again.</param>
    /// <param name="message">By language; English for the others.</param>
    sealed record News(string _id, int repeat, Dictionary<string, string> message);

    object Announcements(string language) => new
    {
        announcement = Notebook.ReadList<News>(newsFile, []).Select(news => new { news._id, news.repeat, message = news.message.GetValueOrDefault(language) ?? news.message.GetValueOrDefault("en", "") }),
    };
}
