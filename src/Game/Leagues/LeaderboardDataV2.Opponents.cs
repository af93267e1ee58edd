namespace Halvane.Game;

// Who the player meets in the league where the server has nobody.
public sealed partial class LeaderboardDataV2
{
    const int Opponents = 50;

    public void GenerateNPC()
    {
        var random = World.Current.Random;
        var ships = GameInformation.instance.MountMasterConfig.listShip.FindAll(ship => ship.canEnable && IsMountAppeared(ship));
        // Stronger opponents have ships that are harder to get.
        var shipsByStars = Enumerable.Range(1, 3).Select(stars => ships.FindAll(ship => ship.basicLevelEvolution <= stars)).ToArray();
        var pets = GameInformation.instance.PetMasterConfig.ListPetData.Where(pet => pet.canAddGlobalMosslingdex
            && pet.petType is not (IPetInfo.PetType.PetFoodExp or IPetInfo.PetType.PetFoodSkill)
            && (!pet.IsAppearBySegments || pet.AppearSegmentData.IsMatchPetSegments())).ToArray();

        npcs = [];
        var (least, most, score) = (50, 100, 0);
        for (var i = 0; i < Opponents; i++)
        {
            score = random.Next(Math.Max(score, least), most);
            var stars = i / 20 + 1;
            var opponent = new WSLeaderBoardItem { score = score, name = $"NPC{i + 1001}", playerId = $"NPC{i + 1001}", level = i / 10 + 1 };
            (opponent.pellitType, opponent.pellitLevelEvolution, opponent.pellitLevel) = ((int)Any(shipsByStars[stars - 1], ship => ship.mountType), stars, Level());
            (opponent.leftPetType, opponent.leftPetLevelEvolution, opponent.leftPetLevel) = ((int)Any(pets, pet => pet.petType), stars, Level());
            (opponent.rightPetType, opponent.rightPetLevelEvolution, opponent.rightPetLevel) = ((int)Any(pets, pet => pet.petType), stars, Level());
            npcs.Insert(0, opponent);

            least = (int)MathF.Round((least * 1.1f + 50) / 100) * 100;
            most = 2 * least;

            int Level() => Math.Max(1, i / 2 + 1 + random.Next(-2, 3));
        }

        TType Any<T, TType>(IReadOnlyList<T> all, Func<T, TType> typeOf) where TType : struct => all.Count == 0 ? default : typeOf(all[random.Next(all.Count)]);
    }

    /// <summary>Whether this player knows of a ship.</summary>
    public static bool IsMountAppeared(IMountInfo ship) => !ship.IsAppearBySegments || ship.AppearSegmentData.IsMatchMountSegments();
}
