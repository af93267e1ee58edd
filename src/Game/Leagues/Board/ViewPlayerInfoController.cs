namespace Halvane.Game;

/// <summary>A player of the league: who it is, and with what the score was flown.</summary>
public sealed class ViewPlayerInfoController : IPopupController
{
    const float PieceSize = 170;

    /// <summary>From there on a piece shines.</summary>
    const int MostRare = (int)Rarity.Legendary;

    public required Label txtLevel, txtScore, txtId, txtLeagueCurrentSeason, txtVip;
    public required Picture imgLeagueCurrentSeason;
    public required PlayerPicture avatar;
    public required Stack currentSeason, gear;
    public required ShipCell ship, leftPet, rightPet;
    public required StarsHelper shipStars, leftStars, rightStars;
    public required RewardCellNewController[] equipment;

    public static readonly Template Template = new("Popups/PlayerInfo", () =>
        Popup("", Narrow, Column(22,
            Row(24,
                PlayerPicture.View(150).As(out var avatar),
                Column(4,
                    Row(14, Heading("").As(out var level), Text("", Styles.Small with { Color = Palette.Violet }).As(out var vip)),
                    Row(10, Icon("icons/items/trophy", 48).As(out var badge), Section("").As(out var score)),
                    Row(0, Body("").As(out var league)).As(out var season)).Wide()),
            Row(24,
                Raised(230, out var ship, out var shipStars), Raised(190, out var left, out var leftStars), Raised(190, out var right, out var rightStars)).Packed(Side.Middle),
            Row(16, Many(3, static () => RewardCell(PieceSize), out var pieces)).Packed(Side.Middle).As(out var gear),
            Text("", Styles.Small.Centred() with { Color = Palette.Soft }).As(out var id)))
        .As(out var popup)
        .With(new ViewPlayerInfoController
        {
            popup = popup, txtLevel = level, txtScore = score, txtId = id, txtLeagueCurrentSeason = league, imgLeagueCurrentSeason = badge,
            avatar = avatar, currentSeason = season, ship = ship, leftPet = left, rightPet = right, shipStars = shipStars,
            leftStars = leftStars, rightStars = rightStars, txtVip = vip, equipment = pieces, gear = gear,
        }));

    /// <summary>A ship or a pet with its stars below.</summary>
    static Stack Raised(float side, out ShipCell cell, out StarsHelper stars) =>
        Column(4, ShipCell("pets/Pet_00", Grade.R, "fire", 1, side).As(out cell), Row(0, Stars(38).As(out stars)).Packed(Side.Middle));

    /// <param name="showsLeague">Tells which league the score reaches.</param>
    public static void Open(WSLeaderBoardItem row, bool showsLeague) => PopupManager.Instance.Open<ViewPlayerInfoController>(Template, popup => popup.Show(row, showsLeague));

    void Show(WSLeaderBoardItem row, bool showsLeague)
    {
        popup.title!.text = row.ShownName;
        (txtLevel.text, txtScore.text, txtId.text) = (Texts.Get("Theme/Level", row.level), Writing.Amount(row.score), Texts.Get("Setting/Id", row.playerId));
        // Opponents that the device has made up have no more than a name.
        txtId.SceneObject.SetActive(row.playerId != row.name);
        txtVip.text = row.vipLevel > 0 ? $"VIP {row.vipLevel}" : "";
        shipStars.Show(row.pellitLevelEvolution);
        leftStars.Show(Math.Max(0, row.leftPetLevelEvolution));
        rightStars.Show(Math.Max(0, row.rightPetLevelEvolution));
        avatar.Show(row);
        var league = showsLeague ? GameInformation.instance.leagueInfo.seasonV2PrizeInfos.Reached(row.score) : null;
        currentSeason.SceneObject.SetActive(league is not null);
        if (league is not null) (imgLeagueCurrentSeason.sprite, txtLeagueCurrentSeason.text) = (league.iconPath, league.myName);
        ShowShip(row);
        ShowPet(leftPet, row.leftPetType, row.leftPetLevelEvolution, row.leftPetLevel);
        ShowPet(rightPet, row.rightPetType, row.rightPetLevelEvolution, row.rightPetLevel);
        ShowPiece(equipment[0], row.weaponType, row.weaponRarity, row.weaponLevel);
        ShowPiece(equipment[1], row.hatType, row.hatRarity, row.hatLevel);
        ShowPiece(equipment[2], row.jewelType, row.jewelRarity, row.jewelLevel);
        gear.SceneObject.SetActive(row is not { weaponType: <= 0, hatType: <= 0, jewelType: <= 0 });
    }

    void ShowShip(WSLeaderBoardItem row)
    {
        var info = row.ShipInfo;
        ship.SceneObject.SetActive(info is not null);
        if (info is not null) ship.Show(row.ShipPicture!, RewardLook.Of(info.mountType)!.Grade, $"{info.element}", Math.Max(1, row.pellitLevel));
    }

    static void ShowPet(ShipCell cell, int type, int stars, int level)
    {
        var info = type < 1 ? null : GameInformation.instance.PetMasterConfig is var pets ? pets.GetPetInfo((IPetInfo.PetType)type) ?? pets.GetRandomPetInfo(type) : null;
        cell.SceneObject.SetActive(info is not null);
        if (info is not null) cell.Show(info.GetModelInfoAtEvolution(stars)?.Avatar ?? "ui/icons/pet", RewardLook.Of(info.petType)!.Grade, $"{info.element}", Math.Max(1, level));
    }

    static void ShowPiece(RewardCellNewController cell, int type, int rarity, int level)
    {
        if (type <= 0 || GameInformation.instance.ListItem.GetItemInfo((ItemInfo.ItemID)type) is not { } info)
        {
            cell.SetEmptyCell();
            return;
        }
        cell.SetData(info.icon, level).SetCustomStars(rarity + 1).SetInfoText(level < 1 ? "" : $"+{level}").EnableBorderEffect(rarity >= MostRare ? Palette.Trim : (Color?)null);
    }
}
