using static Halvane.Game.IMountInfo.MountType;

namespace Halvane.Tests.Menus;

// Those that are raised, lesson by lesson and meal by meal.
public sealed partial class StateTests
{
    [Fact]
    public void Pets_that_eat_get_a_star_and_swap_a_skill()
    {
        var pets = Player.petData;
        var pet = pets.listPetDetail.Find(static pet => !pet.IsFood && !pet.IsEquipped && pet.myInfo.rarityValue == 2)!;
        Have(1_000_000, 10_000);
        pet.level = pet.levelCap - 2;
        Look("Two levels are missing");
        reader.Press("Grow");
        reader.Press("Fill up");
        reader.Press("Level up");
        pet.level = pet.levelCap;
        Look("It needs a star");
        reader.Press("Grow");
        reader.Press("Fill up");
        reader.Press("Evolve");
        reader.Press("[Evolve]");
        pets.AddNewPet(pet.petType, levelEvolution: 2, needLogEvent: false);
        foreach (var diamonds in (int[])[0, 10_000])
        {
            Have(1_000_000, diamonds);
            Look($"A skill for another, with {diamonds} diamonds");
            reader.Press("Swap");
            reader.Press($"{pet.petType}› · Lv. 1", number: 2);
            reader.Press("Swap · ‹diamond›");
        }
        Approved.Same("Pets that grow", reader.Book);

        void Look(string when) => reader.See(when, () => UIUpgradeScreen.TaskShowUpgradeScreen(UIUpgradeScreen.EUpgradeScreenTab.Pet, onShown: () => InventoryPetManager.Instance.ShowPet(pet)).Forget());
    }

    [Fact]
    public void A_lesson_that_costs_too_much_and_one_that_does_not()
    {
        var ship = Player.mountData.currentMountDetail;
        var skill = ship.passiveSkills[0];
        foreach (var (level, missing) in ((int, int)[])[(1, 1), (1, 0), (skill.levelMax - 1, 0), (skill.levelMax, 0)])
        {
            skill.level = level;
            ship.soulStone = level < skill.levelMax ? MountData.SoulStoneNeedToUpgradePassiveSkill(level) - missing : 0;
            Have(1_000_000, 0);
            reader.See($"Level {level}, {missing} soul stones are missing", static () => MainMenuScreenController.instance!.GoToScreen(ScreenID.PellitDetailSkill));
            reader.Press("[Upgrade]");
            reader.Press("[Upgrade");
        }
        Approved.Same("Lessons", reader.Book);
    }

    [Fact]
    public void Films_that_bring_soul_stones_until_the_day_has_no_more()
    {
        var ship = Player.mountData.GetMountDetail(Pellit_04)!;
        ship.ForcedSummon(sendNotification: false);
        ship.level = ship.LevelMax;
        foreach (var (films, missing) in ((int, int)[])[(0, 40), (1, 40), (99, 40), (0, 0)])
        {
            for (var film = 0; film < films && DataHelper.GetRemainAdsGainShardToday(ship) > 0; film++) DataHelper.IncreaseAdsGainShards(ship);
            ship.soulStone = ship.NumSoulStoneNeedToEvolve - missing;
            reader.See($"{missing} soul stones are missing, {DataHelper.GetRemainAdsGainShardToday(ship)} films left", () => Show(ship));
            reader.Press("Evolve");
            reader.Press("video");
        }
        Approved.Same("Films for soul stones", reader.Book);
    }
}
