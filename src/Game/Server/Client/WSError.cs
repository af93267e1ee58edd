namespace Halvane.Game;

/// <summary>Why the server refused something.</summary>
public sealed class WSError
{
    public int code;
    public string? banReason;

    /// <summary>Minutes of a ban that are left; -1 for one without an end.</summary>
    public int timeLeft;

    public WSError() { }

    public WSError(int code) => this.code = code;

    public string message => $"{code}-{Texts.Get($"Error/{code}")}";
}
