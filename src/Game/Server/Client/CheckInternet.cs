namespace Halvane.Game;

/// <summary>Finds out whether the internet can be reached right now, by asking for pages that are always there.</summary>
public static class CheckInternet
{
    const float PatientSeconds = 10;

    static readonly string[] Pages =
    [
        "https://search.halvane.example/", "https://drive.halvane.example/", "https://mail.halvane.example/", "https://translate.halvane.example/",
        "https://docs.halvane.example/", "https://console.halvane.example/", "https://backend.halvane.example/", "https://store.halvane.example/apps/halvane",
    ];

    /// <summary>Asked in this order where one answer is not enough.</summary>
    static readonly string[] PagesInTurn =
    [
        "https://search.halvane.example/", "https://cdn.halvane.example/", "https://find.halvane.example/", "https://docs.halvane.example/", "https://dns.halvane.example/",
    ];

    /// <summary>Asks one page, and answers as long as the host is there.</summary>
    public static void IsOnline(Component host, Action<bool> onCompleteCheck) => host.StartRoutine(async () => onCompleteCheck(await Answers(AnyOf(Pages))));

    /// <summary>The same for nobody in particular.</summary>
    public static void IsOnline(Action<bool> onCompleteCheck) => AsyncCheckOnline(onCompleteCheck).Forget();

    public static async Task AsyncCheckOnline(Action<bool> onCompleteCheck) => onCompleteCheck(await Answers(AnyOf(PagesInTurn)));

    /// <summary>Offline only if none of several pages answers.</summary>
    public static async Task<bool> AsyncCheckOnline()
    {
        foreach (var page in PagesInTurn)
            if (await Answers(page)) return true;
        return false;
    }

    static string AnyOf(string[] pages) => pages[World.Current.Random.Next(pages.Length)];

    static async Task<bool> Answers(string page)
    {
        try
        {
            return (await Internet.Current.Send(new(page), patience: PatientSeconds)).IsSuccess;
        }
        catch (NoReply)
        {
            return false;
        }
    }
}
