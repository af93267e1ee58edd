namespace Halvane.Framework;

/// <summary>Who plays, and who the simulated opponents are.</summary>
public interface IPlayerProfileService
{
    string UserId { get; }

    string Name { get; }

    /// <summary>Empty for a player without a picture.</summary>
    string AvatarUrl { get; }

    /// <summary>The same roll always gives the same name.</summary>
    string BotName(ulong roll);

    string BotAvatar(ulong roll);
}
