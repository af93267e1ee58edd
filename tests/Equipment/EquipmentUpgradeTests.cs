using static Halvane.Game.ItemInfo.ItemID;
using static Halvane.Game.UpgradeEquipmentResult;

namespace Halvane.Tests;

/// <summary>What it takes to make equipment stronger, and what that brings.</summary>
public sealed class EquipmentUpgradeTests : IDisposable
{
    readonly HeadlessHost host = new(seed: 6);

    public EquipmentUpgradeTests()
    {
        DataManager.ResetToDefault();
        host.RunUntil(static () => DataManager.CanHandleData);
        (Player.playerData.gold, Player.playerData.diamond) = (100_000, 1000);
    }

    static DataManager Player => DataManager.Instance;

    static EquipmentItemData Add(ItemInfo.ItemID kind = Equipment_Weapon_00, Rarity rarity = Rarity.Common, int level = 0)
    {
        var piece = UtilitiesForWebserviceOffline.CreateNewEquipmentDetail(kind, rarity)!;
        piece.level = level;
        Player.inventoryData.AddEquipment(piece);
        return piece;
    }

    [Fact]
    public void Sacrifices_raise_the_chance_up_to_certainty()
    {
        var piece = Add(level: 3);
        Assert.Equal(0, piece.UpgradeSuccessRate([]));
        Assert.Equal(72, piece.UpgradeSuccessRate([Add(), Add(rarity: Rarity.Rare, level: 2)]));
        Assert.Equal(100, piece.UpgradeSuccessRate([Add(rarity: Rarity.Legendary_2, level: 18), Add(rarity: Rarity.Legendary_2, level: 18)]));
        Assert.Equal(-1, Add(level: 18).UpgradeSuccessRate([piece]));
    }

    [Fact]
    public void Each_third_level_brings_an_extra_or_lets_one_grow_and_no_other_does()
    {
        var (piece, changed) = (Add(), new List<int>());
        while (piece.level < 18)
        {
            var before = Extras();
            WebserviceHelper.LevelUpEquipment(piece);
            if (Extras() != before) changed.Add(piece.level);
        }
        Assert.Equal([3, 6, 9, 12, 15, 18], changed);

        string Extras() => string.Join(' ', piece.substats.Select(static extra => $"{extra.id} {extra.value}"));
    }

    [Fact]
    public void What_is_missing_is_told_in_order_and_costs_nothing()
    {
        var (piece, food) = (Add(), Enumerable.Range(0, 6).Select(static _ => Add()).ToArray());
        Assert.Equal(Status.NotEnoughEquipmentSacrifice, piece.Upgrade([]).status);
        Assert.Equal(Status.NotEnoughEquipmentSacrifice, piece.Upgrade(food).status);
        Player.mountData.currentMountDetail.EquipEquipment(food[0]);
        Assert.Equal(Status.EquipmentSacrificeIsBeingEquipped, piece.Upgrade(food[..5]).status);
        Player.playerData.diamond = 4;
        Assert.Equal(Status.NotEnoughDiamond, piece.Upgrade(food[..5]).status);
        Player.playerData.gold = 499;
        Assert.Equal(Status.NotEnoughGold, piece.Upgrade(food[..5]).status);
        Assert.Equal(Status.MaxLevel, Add(level: 18).Upgrade([]).status);
        Assert.Equal((499, 4, 8), (Player.playerData.gold, Player.playerData.diamond, Player.inventoryData.totalEquipment));
    }

    [Theory]
    [InlineData(500, 5, Status.Successful)]
    [InlineData(499, 5, Status.NotEnoughGold)]
    [InlineData(500, 4, Status.NotEnoughDiamond)]
    public void Who_has_the_price_can_try(int gold, int diamonds, Status status)
    {
        var (piece, food) = (Add(), Add());
        (Player.playerData.gold, Player.playerData.diamond) = (gold, diamonds);
        food.SetLockStatus();
        Assert.NotEqual(Status.Successful, piece.Upgrade([food]).status);
        food.SetLockStatus();
        Assert.Equal(status, piece.Upgrade([food]).status);
        Assert.Equal(status == Status.Successful ? (0, 0, 1) : (gold, diamonds, 2), (Player.playerData.gold, Player.playerData.diamond, Player.inventoryData.totalEquipment));
    }

    [Fact]
    public void A_try_costs_its_price_with_and_without_luck()
    {
        var (lucky, unlucky) = (Add(level: 2), Add(level: 17));
        var sure = Enumerable.Range(0, 2).Select(static _ => Add(rarity: Rarity.Legendary_2)).ToArray();
        var before = lucky.primaryStat.value;
        Assert.True(lucky.Upgrade(sure).upgradeSuccessfully);
        Assert.False(unlucky.Upgrade([Add()]).upgradeSuccessfully);
        Assert.Equal((3, 17), (lucky.level, unlucky.level));
        Assert.Equal([lucky, unlucky], Player.inventoryData.equipments);
        Assert.Equal((100_000 - 700 - 10_000, 1000 - 10), (Player.playerData.gold, Player.playerData.diamond));
        // The third level brings another star and a second stat.
        Assert.Equal((Rarity.Uncommon, 1), (lucky.rarity, lucky.substats.Count));
        Assert.InRange(lucky.primaryStat.value, before * 1.069f, before * 1.101f);
    }

    [Theory]
    [InlineData(10, 0), InlineData(11, 1), InlineData(12, 0)]
    public void Only_the_twelfth_level_is_a_feat(int level, int counted)
    {
        Assert.True(Add(level: level).Upgrade([.. Enumerable.Range(0, 5).Select(static _ => Add(rarity: Rarity.Legendary_2, level: 18))]).upgradeSuccessfully);
        Assert.Equal(counted, Player.achievementData.All.Where(static one => one.GetAchievementInfo()!.type == AchievementValueType.UpEquipmentTo12).Max(static one => one.currentValue));
    }

    [Theory]
    [InlineData(2, Rarity.Magical, 2, Rarity.Magical)]
    [InlineData(5, Rarity.Common, 1, Rarity.Magical)]
    [InlineData(17, Rarity.Legendary_2, 6, Rarity.Legendary_2)]
    public void Every_third_level_lets_another_stat_grow_once_all_are_there(int level, Rarity rarity, int stats, Rarity after)
    {
        var piece = Add(rarity: rarity, level: level);
        var others = piece.substats.Select(static stat => stat.value).ToArray();
        // Whoever is about to pay is told which of the two it will be.
        Assert.Equal(others.Length < stats, WebserviceHelper.IsSecondarySkillNew(piece, level + 1));
        WebserviceHelper.LevelUpEquipment(piece);
        Assert.Equal((after, stats), (piece.rarity, piece.substats.Count));
        if (others.Length == stats) Assert.Single(others.Zip(piece.substats), static pair => pair.Second.value > pair.First);
        Assert.Equal(stats, piece.substats.DistinctBy(static stat => stat.id).Count());
    }

    public void Dispose()
    {
        DataManager.SaveAtOnce();
        host.Dispose();
    }
}
