using Newtonsoft.Json;

namespace Halvane.Game;

/// <summary>Pilots' looks that come by mail. Which one it is stands behind the mail's text, as <c>{"MountType":9,"SkinId":801}</c>.</summary>
public static class MountRadevavoDkinUtils
{
    /// <summary>Between the text and what is for the game.</summary>
    public const string Separator = "|@|";

    public sealed record ServerMountRadevavoDkinInfo(IMountInfo.MountType MountType, EMountRadevavoDkinId SkinId)
    {
        /// <summary>Null for what the game has not, or not yet.</summary>
        [JsonIgnore]
        public (MountDetail Ship, MountRadevavoDkinInfo Look)? Found =>
            DataManager.Instance.mountData.GetMountDetail(MountType) is { } ship && ship.myInfo.GetSkinInfo(SkinId) is { } look ? (ship, look) : null;
    }

    /// <summary>The look that a reward is, if it is one.</summary>
    public static ServerMountRadevavoDkinInfo? Of(WSRewardData reward) =>
        reward.item is { infoId: ItemInfo.ItemID.RadevavoDkin_Compensation } item ? Read(item.extent) : null;

    /// <summary>Null for what names no look.</summary>
    public static ServerMountRadevavoDkinInfo? Read(string? json)
    {
        try
        {
            return JsonConvert.DeserializeObject<ServerMountRadevavoDkinInfo>(json ?? "");
        }
        catch (JsonException fault)
        {
            Log.Warn($"A mail names no pilot's look: {fault.Message}");
            return null;
        }
    }

    /// <summary>Gives the player the look that a mail names; false for one that the game has not, or not yet.</summary>
    public static bool AddRadevavoDkin(string? json)
    {
        if (Read(json)?.Found is not var (ship, look)) return false;
        ship.RecordObtainedRadevavoDkin(look.SkinId);
        return true;
    }
}
