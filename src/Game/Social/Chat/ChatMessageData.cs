namespace Halvane.Game;

/// <param name="userName">Whatever the writer calls himself.</param>
public readonly record struct ChatMessageData(string userName, string message);
