using System.Globalization;

namespace Halvane.Game;

/// <summary>Somebody's picture: the own one from the net, else what stands for him here, such as the ship.</summary>
public sealed class PlayerPicture : ScreenPart
{
    public required Picture picture;

    string? lastAvatarUrl;

    public static PlayerPicture View(float side) => Icon("ship", side).As(out var picture).With(new PlayerPicture { picture = picture });

    public void Show(WSLeaderBoardItem row) => Show(row.isMe ? DataManager.Instance.playerData.avatarUrl : row.avatar, row.ShipPicture ?? "ui/icons/ship");

    public void Show(string? url, string otherwise)
    {
        // It would come too late for this player.
        if (!string.IsNullOrEmpty(lastAvatarUrl)) WebserviceHelper.Instance.DeleteImageOnFinishedAction(lastAvatarUrl, this);
        (lastAvatarUrl, picture.sprite) = (url, otherwise);
        if (!string.IsNullOrEmpty(url)) WebserviceHelper.Instance.GetImage(url, this, arrived =>
        {
            if (!IsDestroyed) picture.sprite = arrived ?? otherwise;
        });
    }
}

public sealed partial class WSLeaderBoardItem
{
    /// <summary>The better they are the higher is their number, and nobody would believe a board in the order of the alphabet.</summary>
    const int ApartInList = 17;

    /// <summary>The player's own name is that of now; made-up opponents get one from the texts.</summary>
    public string ShownName => isMe ? DataManager.Instance.playerData.name
        : name?.StartsWith("NPC") == true && int.TryParse(name[3..], NumberStyles.None, null, out var number) && Texts.Get("Leaderboard/Pilots").Split(',') is var pilots ? pilots[number * ApartInList % pilots.Length]
        : name ?? "";

    /// <summary>Another version of the game may have ships that this one has not: then some other is shown. Null for who flies none.</summary>
    public IMountInfo? ShipInfo => pellitType < 1 ? null
        : GameInformation.instance.MountMasterConfig is var ships ? ships.GetMountInfo((IMountInfo.MountType)pellitType) ?? ships.GetRandomMountInfo(pellitType) : null;

    /// <summary>The player's own as he has dressed it; what others wear, nobody tells.</summary>
    public string? ShipPicture => isMe && DataManager.Instance.mountData.GetMountDetail((IMountInfo.MountType)pellitType) is { hasSummoned: true } own && own.LevelEvolution == pellitLevelEvolution ? own.Picture
        : ShipInfo is { } ship ? ship.GetModelInfo(pellitLevelEvolution - 1)?.Sprite ?? ship.Portrait : null;
}
