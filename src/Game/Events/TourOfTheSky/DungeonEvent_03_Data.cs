using Halvane.Game.Battle;

namespace Halvane.Game;

/// <summary>Tour of the Sky: everybody flies the same borrowed team, another one each day, and each day has a board of its own.</summary>
public sealed class DungeonEvent_03_Data : DungeonEventData
{
    const int Level = 60, Stars = 5, DaysOfTour = 7;

    public static readonly MetaEvent<DungeonEvent_03_Data> Event = OnBoard<DungeonEvent_03_Data>(Type.DungeonEvent_03, "ValueDungeonEvent03", static hub => ref hub._dungeonEvent03Data,
        "tour-of-the-sky", static () => new TourOfTheSkyBattle(),
        static () => EventRuns.DayByDay("tour-of-the-sky", new WSDungeonEventData(), (2, 3), (4, 3), (6, 3), (8, 3), (10, 3), (12, 3)));

    public override int levelUnlocked => GameInformation.instance.tourTheSkyUnlockLevel;

    public override int ScoreToBeat => ToBeatOn(timeToActive);

    /// <summary>A day brings a fifth of what a week does, and only diamonds.</summary>
    public override List<WSRewardData> PrizeOf(DungeonEventPrize place) =>
        [.. from reward in place.rewards where reward.ItemId == ItemInfo.ItemID.diamond select new WSRewardData(ItemInfo.ItemID.diamond, Math.Max(1, reward.ItemQuantity / 5))];

    public override string myName => Texts.Get("Dungeons/TourDeSky");

    public override string myDescription => Texts.Get("Dungeons/TourDeSky_Text");

    public override bool IsOfOneDay => true;

    public override Action? ShowTop => () => TourTheSkyTopLeaderboardController.Show(this);

    /// <summary>The day with which the whole tour begins.</summary>
    DateTime Monday => Constant.GetFirstDayOfWeek(timeToActive);

    protected override DateTime EndOfAll => Monday.AddDays(DaysOfTour);

    string TopId => $"tour-{Monday:yyyy-MM-dd}-top";

    /// <summary>The board of the whole tour, with everybody's best day.</summary>
    public List<WSLeaderBoardItem> TopBoard => EventBoard.Of(TopId, Enumerable.Range(0, DaysOfTour).Max(day => ToBeatOn(Monday.AddDays(day))), Math.Max(bestScore, EventBoard.ScoreOn(TopId)), EndOfAll, counts: eventId);

    /// <summary>The same each day, and about as good as on the others: who leads the tour can't be the last of a day.</summary>
    public override List<WSLeaderBoardItem> Rivals() => TopBoard.FindAll(static row => !row.isMe);

    public static List<WSRewardData> TopPrizeOf(DungeonEventPrize place) => [.. place.rewards.Select(static reward => GoldWorth.Grown(reward.AsRewardData))];

    /// <summary>Each day ends by itself, and the last one with the whole tour.</summary>
    public override async Task TaskValidateDataOnInActive()
    {
        // What this day has brought goes onto it now, with everybody's last flights.
        if (bestScore >= 0) EventBoard.Of(this);
        var top = TopBoard;
        await base.TaskValidateDataOnInActive();
        if (DateTimeHelper.Instance.GetTimeNow() >= EndOfAll) Settle(TopId, Texts.Get("TourTop/Title"), EventBoard.ScoreOn(TopId) > 0 ? top : null, TopPrizeOf);
    }

    public override (MountDetail Ship, PetDetail Left, PetDetail Right)? LentTeam => Team;

    static int ToBeatOn(DateTime day) => GameInformation.instance.flownScores.ToBeatOnTour(TeamOf(day.DayOfYear).Ship.mountType);

    /// <summary>Who flies today.</summary>
    public (MountDetail Ship, PetDetail Left, PetDetail Right) Team => TeamOf(timeToActive.DayOfYear);

    public static (MountDetail Ship, PetDetail Left, PetDetail Right) TeamOf(int day)
    {
        var ships = GameInformation.instance.MountMasterConfig.listShip.FindAll(static ship => ship.canEnable);
        // Some only feed others.
        var pets = GameInformation.instance.PetMasterConfig.listPetData.FindAll(static pet => pet.petType is not (IPetInfo.PetType.PetFoodExp or IPetInfo.PetType.PetFoodSkill));
        return (new MountDetail(ships[day % ships.Count].mountType).WithLevelEvolution(Stars).WithLevel(Level).WithSkills(), Pet(day * 7), Pet(day * 7 + pets.Count / 2));

        PetDetail Pet(int number) => new(pets[number % pets.Count].petType, $"tour-{number}", Stars, isNew: false) { level = Level };
    }
}

public sealed partial class MetaEventHubData
{
    public DungeonEvent_03_Data? _dungeonEvent03Data;
}
