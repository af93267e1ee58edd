using System.Globalization;
using Newtonsoft.Json;

namespace Halvane.Game;

/// <summary>One row of a board: a player with the ship, the pets and the equipment that have made the score.</summary>
public sealed partial class WSLeaderBoardItem
{
    public DateTime updatedAtTime;
    public string? name, avatar;
    public int score;
    public string? playerId;
    public int level;

    /// <summary>The ship.</summary>
    public int pellitType = 1, pellitLevelEvolution = 1, pellitLevel = 1;

    // -1 where there is none.
    public int weaponType = -1, weaponRarity = -1, weaponLevel = -1;
    public int hatType = -1, hatRarity = -1, hatLevel = -1;
    public int jewelType = -1, jewelRarity = -1, jewelLevel = -1;
    public int leftPetType = -1, leftPetLevelEvolution = -1, leftPetLevel = -1;
    public int rightPetType = -1, rightPetLevelEvolution = -1, rightPetLevel = -1;

    public List<IAPTracker> listIAP = [];
    public int vipLevel;
    public League currentSeasonLeague = League.Trainers_I;
    public int trophies = 1000;
    public DateTime frameExpireTimeLocal = DateTime.MaxValue;
    public string? fbId;
    public bool canReceiveStamina;
    public int rank;
    public bool isRankChanged;

    /// <summary>Below 0 for a row that has moved up.</summary>
    public int rankChangedValue;

    public bool canRequestHelp;
    public string pellitDetail = "", leftPetDetail = "", rightPetDetail = "", weaponDetail = "", hatDetail = "", jewelDetail = "";

    /// <summary>How the server writes it. What cannot be read changes nothing.</summary>
    public string? updatedAt
    {
        set
        {
            const DateTimeStyles Utc = DateTimeStyles.AllowWhiteSpaces | DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal;
            if (DateTime.TryParse(value, CultureInfo.InvariantCulture, Utc, out var date)) updatedAtTime = date;
        }
    }

    public string? frameExpireTime
    {
        set
        {
            if (DateTime.TryParse(value, CultureInfo.InvariantCulture, out var date)) frameExpireTimeLocal = date;
        }
    }

    public bool isMe => playerId == DataManager.Instance.playerData.UserId;

    /// <summary>A row as the player's device has written it for the server; null if it can't be read.</summary>
    public static WSLeaderBoardItem? Read(string? team, int score)
    {
        try
        {
            if (string.IsNullOrEmpty(team) || JsonFieldOnlyMapper.ToObject<WSLeaderBoardItem>(team) is not { } row) return null;
            (row.score, row.name) = (score, PlayerName.From(row.name ?? ""));
            return row;
        }
        catch (JsonException)
        {
            // Another player's device has written it.
            return null;
        }
    }

    public WSLeaderBoardItem Clone() => (WSLeaderBoardItem)MemberwiseClone();
}
