using Halvane.Framework;
using Newtonsoft.Json;

namespace Halvane.Game;

/// <summary>Who plays, and the others on the boards of campaigns, who only seem to.</summary>
/// <param name="avatars">The faces that they can have.</param>
/// <param name="withoutAvatarPercent">So many of them have none.</param>
public sealed class HvPlayerProfileService(BotNameCatalog? names, IEnumerable<string>? avatars, int withoutAvatarPercent) : IPlayerProfileService
{
    const string DefaultName = "You", NamelessBot = "Pilot";
    const ulong Numbers = 1000;

    readonly string[] avatars = [.. avatars?.Where(static one => !string.IsNullOrWhiteSpace(one)).Select(static one => one.Trim()) ?? []];
    readonly int withoutAvatarPercent = Math.Clamp(withoutAvatarPercent, 0, 100);

    static PlayerData? Player => DataManager.IsInited ? DataManager.Instance.playerData : null;

    public string UserId => Player?.UserId is { Length: > 0 } id ? id : Device.Id;

    public string Name => Player?.name is { Length: > 0 } name ? name : DefaultName;

    /// <summary>Who has no picture is known by his ship.</summary>
    public string AvatarUrl => Player is not { } player ? "" : player.avatarUrl is { Length: > 0 } own ? own : $"{DataManager.Instance.mountData.currentMountType}";

    public string BotName(ulong roll) => names?.Name(roll) is { Length: > 0 } name ? name : $"{NamelessBot}{(roll >> 32) % Numbers}";

    public string BotAvatar(ulong roll) => avatars.Length == 0 || (int)(roll % 100) < withoutAvatarPercent ? "" : avatars[(int)((roll >> 32) % (ulong)avatars.Length)];
}

/// <summary>Numbers of the player by which campaigns choose for whom they are.</summary>
public sealed class HvPlayerFieldService : IPlayerFieldService
{
    public bool TryRead(string? field, out long value)
    {
        var read = DataManager.CanHandleData && Enum.TryParse(field, out UserSegmentType type) ? new UserSegmentData { Type = type }.Value : null;
        value = (long)(read ?? 0);
        return read is not null;
    }
}

/// <summary>Says which campaigns are for this player.</summary>
public sealed class HvEligibilityService(BridgeLogger? log) : IEligibilityService
{
    public bool IsBuildSupported(string? minBuild) => ModuleVersion.IsAtLeast(ApplicationManager.AppVersion, minBuild);

    public bool IsSegmentMatched(string? segmentsJson)
    {
        if (string.IsNullOrWhiteSpace(segmentsJson)) return true;
        if (!DataManager.CanHandleData) return false;
        try
        {
            return JsonConvert.DeserializeObject<List<UserSegmentData>>(segmentsJson)?.TrueForAll(static rule => rule.IsMatched()) is not false;
        }
        catch (JsonException fault)
        {
            log?.Warning($"bad segments ({fault.Message})");
            return false;
        }
    }

    public bool IsStageReached(int unlockStage) => DataManager.CanHandleData && DataManager.Instance.storyModeData.currentMap >= unlockStage;

    public string? StageLockedMessage(int unlockStage) => unlockStage < 1 ? null : GameInformation.Get_FeatureLockedByStage_Toast(unlockStage - 1);
}

/// <summary>Campaigns come up only where the player has his hands free: in the menu.</summary>
public sealed class HvGameStateService : IGameStateService
{
    public bool IsSafeToInterrupt => DataManager.CanHandleData && MainMenuScreenController.instance is { canShowScene: true };
}

/// <summary>Says whether the device is online.</summary>
public sealed class HvConnection : IConnection
{
    public bool IsOnline => Internet.Current.IsReachable;
}
