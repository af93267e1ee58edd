/*
 * Hands back the constructor's values as the player's identity and computes bot names from the
 * roll alone, so nothing needs storing.
 */
namespace Halvane.Framework;

/// <summary>A player who is known by what was said at the start.</summary>
public sealed class SimplePlayerProfileService(string userId = "sandbox", string name = "You", string? avatarUrl = null) : IPlayerProfileService
{
    public static readonly IReadOnlyList<string> BotNames =
    [
        "ZivuvuKing", "Holly_fan", "Lilith99", "SkyHunter", "NovaWing", "IronTalon", "Valkyr", "StormRider", "AceOfSky", "Nightfall",
        "PhoenixX", "BlueComet", "Raptor", "Zephyr", "Kaiser", "Moonlit", "Blaze", "Sora", "Hayate", "Orion",
    ];

    public string UserId => userId;

    public string Name => name;

    public string AvatarUrl => avatarUrl ?? "";

    /// <summary>
    /// The remainder by the 20 names picks one and the upper 32 bits give three digits: roll 21
    /// gives Holly_fan000.
    /// </summary>
    public string BotName(ulong roll) => $"{BotNames[(int)(roll % (ulong)BotNames.Count)]}{(roll >> 32) % 1000:000}";

    public string BotAvatar(ulong roll) => "";
}
