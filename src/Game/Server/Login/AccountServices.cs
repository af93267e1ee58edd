namespace Halvane.Game;

/// <summary>Who the player is for somebody else.</summary>
/// <param name="Name">The first name.</param>
/// <param name="AvatarUrl">Where the player's picture is; empty for none.</param>
public sealed record SocialAccount(string Id, string Name = "", string AvatarUrl = "");

/// <summary>A social network, or the game services of the system. It answers in later frames, or never.</summary>
public interface IAccountService
{
    /// <summary>Signs in whom it knows on this device without asking anything; null if it knows nobody.</summary>
    Task<SocialAccount?> Recognise();

    /// <summary>Lets the player sign in on its own screen; null if he thinks better of it.</summary>
    Task<SocialAccount?> Ask();

    /// <summary>Asks the player whether the game may write there in his name.</summary>
    /// <returns>The token with which it may; null if he says no, or where one can't write.</returns>
    Task<string?> AskToPublish() => Task.FromResult<string?>(null);

    void SignOut();

    /// <summary>Tells it that a player has bought something, who may have come through it.</summary>
    /// <param name="currency">Its ISO code.</param>
    void LogPurchase(decimal amount, string currency, IReadOnlyDictionary<string, string> parameters);
}

/// <summary>The services that there are on this device. Where the game runs alone there are none.</summary>
public sealed class AccountServices
{
    readonly Dictionary<LoginType, IAccountService> services = [];

    public static AccountServices Current => World.Current.Lasting<AccountServices>();

    public IAccountService? this[LoginType type]
    {
        get => services.GetValueOrDefault(type);
        set
        {
            if (value is null) services.Remove(type);
            else services[type] = value;
        }
    }
}
