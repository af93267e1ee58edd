namespace Halvane.Game;

/// <summary>The picture of a player of the league: the own one from the net, else the ship.</summary>
public sealed class PlayerPicture : ScreenPart
{
    public required Picture picture;

    string? lastAvatarUrl;

    public static PlayerPicture View(float side) => Icon("ship", side).As(out var picture).With(new PlayerPicture { picture = picture });

    public void Show(WSLeaderBoardItem row)
    {
        var (url, ship) = (row.isMe ? DataManager.Instance.playerData.avatarUrl : row.avatar, row.ShipPicture ?? "ui/icons/ship");
        // It would come too late for this player.
        if (!string.IsNullOrEmpty(lastAvatarUrl)) WebserviceHelper.Instance.DeleteImageOnFinishedAction(lastAvatarUrl, this);
        (lastAvatarUrl, picture.sprite) = (url, ship);
        if (!string.IsNullOrEmpty(url)) WebserviceHelper.Instance.GetImage(url, this, arrived =>
        {
            if (!IsDestroyed) picture.sprite = arrived ?? ship;
        });
    }
}

public sealed partial class WSLeaderBoardItem
{
    /// <summary>The player's own name is that of now; made-up opponents get one from the texts.</summary>
    public string ShownName => isMe ? DataManager.Instance.playerData.name
        : name?.StartsWith("NPC") == true && int.TryParse(name[3..], out var number) && Texts.Get("Leaderboard/Pilots").Split(',') is var pilots ? pilots[number % pilots.Length]
        : name ?? "";

    /// <summary>Null for one that this game does not know.</summary>
    public string? ShipPicture =>
        GameInformation.instance.MountMasterConfig.GetMountInfo((IMountInfo.MountType)pellitType) is { } ship ? ship.GetModelInfo(pellitLevelEvolution - 1)?.Sprite ?? ship.Portrait : null;
}
