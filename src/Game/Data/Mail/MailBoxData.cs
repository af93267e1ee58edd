namespace Halvane.Game;

/// <summary>The player's letters with their gifts.</summary>
public sealed partial class MailBoxData;
