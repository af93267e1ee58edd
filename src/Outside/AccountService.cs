using Halvane.Game;

namespace Halvane.Outside;

/// <summary>
/// Stands in for a social network or the system's game services, where whoever plays on this machine has an account. Who that
/// is says its file: with the same id on another machine the same player plays there.
/// </summary>
public sealed class AccountService(string file) : IAccountService
{
    const float SlowSeconds = 5;

    sealed record Page(SocialAccount Owner, bool IsSignedIn);

    public Manner Manner { get; set; }

    /// <summary>Whether the player signs in when asked.</summary>
    public bool IsWilling { get; set; } = true;

    public async Task<SocialAccount?> Recognise()
    {
        await Answer();
        return Read() is { IsSignedIn: true, Owner: var owner } ? owner : null;
    }

    public async Task<SocialAccount?> Ask()
    {
        await Answer();
        if (!IsWilling) return null;
        var owner = Read()?.Owner ?? new($"{Path.GetFileNameWithoutExtension(file)}-{Guid.NewGuid():N}", Environment.UserName);
        Write(new(owner, IsSignedIn: true));
        return owner;
    }

    public async Task<string?> AskToPublish() => await Ask() is { } owner ? $"{owner.Id}-{Guid.NewGuid():N}" : null;

    public void SignOut()
    {
        try
        {
            if (Read() is { } page) Write(page with { IsSignedIn = false });
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            // A full disk keeps nobody in.
            Log.Warn($"{Path.GetFileNameWithoutExtension(file)} will take the player for signed in at the next start: {fault.Message}");
        }
    }

    public void LogPurchase(decimal amount, string currency, IReadOnlyDictionary<string, string> parameters) =>
        Log.Info($"{Path.GetFileNameWithoutExtension(file)} hears of a purchase for {FormattableString.Invariant($"{amount}")} {currency}: {string.Join(", ", parameters.Values)}");

    async Task Answer()
    {
        await Wait.RealSeconds(Manner == Manner.Slow ? SlowSeconds : 0);
        if (Manner == Manner.Absent) throw new IOException("Nobody answers");
        if (Manner == Manner.Wrong) throw new UnauthorizedAccessException("This account is locked");
    }

    Page? Read() => Notebook.Read<Page>(file);

    void Write(Page page) => Notebook.Write(file, page);
}
