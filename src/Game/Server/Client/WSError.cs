namespace Halvane.Game;

/// <summary>Why something was refused, by the server or on the way there.</summary>
public sealed class WSError
{
    /// <summary>Nobody has answered.</summary>
    public const int NoReply = 9001;

    /// <summary>The reply cannot be read.</summary>
    public const int BadReply = 9002;

    public const int CodeUsed = 7002;

    const int Banned = 8001;

    public int code;
    public string? banReason;

    /// <summary>Minutes of a ban that are left; -1 for one without an end.</summary>
    public int timeLeft;

    public WSError() { }

    public WSError(int code) => this.code = code;

    /// <summary>What the player reads.</summary>
    public string message => $"{code}-" + (code == Banned ? Texts.Get($"Error/{code}", HowLong, Why) : Texts.Get($"Error/{code}"));

    string HowLong => timeLeft switch
    {
        -1 => Texts.Get("Error/Forever"),
        > 60 => Texts.Get("Error/Timeleft1", timeLeft / 1440, timeLeft / 60 % 24, timeLeft % 60),
        > 0 => Texts.Get("Error/Timeleft", timeLeft),
        _ => "",
    };

    string Why => string.IsNullOrEmpty(banReason) ? "" : Texts.Get("Error/BanReason", banReason);
}
