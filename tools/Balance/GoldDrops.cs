using static Halvane.Tools.Balance;

namespace Halvane.Tools;

/// <summary>How the gold of a win falls on its way.</summary>
static class GoldDrops
{
    const int BossCoins = 25, BonusChests = 9, BonusCoin = 10;

    /// <summary>A few coins from each monster, or none.</summary>
    public static SOGoldDropMobConfig Monsters(int stage, double share)
    {
        var coin = Coin(stage, share);
        return new() { goldQuantityRange = new(0, MostCoins + 1), goldValueRange = new(Math.Max(1, (int)Math.Round(coin * 0.5)), (int)Math.Round(coin * 1.5) + 1) };
    }

    public static SOGoldDropBossConfig Boss(int stage)
    {
        var gold = Gold(stage) * FinaleGold;
        return new()
        {
            goldQuantityRange = new(BossCoins, BossCoins + 1),
            goldValueRange = new((int)(gold * 0.9), (int)(gold * 1.1) + 1),
            listCoinSmallAmount = [0, 1, 2],
            listCoinLargeAmount = [5, 10, 15],
        };
    }

    /// <summary>Two strong monsters that carry a quarter of a win's gold each: half of it falls while they are worn down.</summary>
    public static EliteWaveSetting Elites(int stage)
    {
        const int Share = 10;
        var coins = Gold(stage) * FinaleGold / BonusCoin;
        var each = (int)Math.Max(1, coins / 2 / Share);
        return new()
        {
            MonsterTypeInfo = [new() { monster = "EliteMonster", weight = 1 }],
            TimeToSummonEliteMonster = new(10, 16),
            AmountOfEliteMonsterWave = 2,
            EliteMonsterConfig = new()
            {
                Item = $"Items/Gold{BonusCoin}", HPRatioLostDropGold = 100 / Share, GoldDropWhenHPLost = new(each, each + 1), GoldDropWhenDeath = new((int)(coins / 2), (int)(coins / 2)),
                Gravity = 1, StartForceX = new(-1.5f, 1.5f), StartForceY = new(2, 4),
            },
        };
    }

    /// <summary>Gilded Chests, of which a red one holds four times as much as a green one. The ten of a wave hold as much as nine middling ones.</summary>
    public static ListBonusWaveTypeInfo BonusWave(int stage)
    {
        var coins = Gold(stage) * FinaleGold / BonusChests / BonusCoin;
        return new()
        {
            NumTypesCanBeCreated = new(1, 1),
            ListMonsterTypeInfo = [new() { monster = "ChestGold", weight = 10 }],
            BackGroundScrollSpeed = 2,
            IsOverrideItem = true,
            ItemDropRate = 1,
            Gravity = 1,
            StartForceX = new(-1.5f, 1.5f),
            StartForceY = new(2, 4),
            ItemSettingForMonsters =
            [
                .. from color in Enum.GetValues<ChestGoldController.ChestGoldType>()
                   let many = Math.Max(1, (int)Math.Round(coins * ((int)color + 1) / 2.5))
                   select new ItemSettingMonster { ChestGoldType = color, ItemSettingRandom = new(many, many), ItemTemplate = $"Items/Gold{BonusCoin}" },
            ],
        };
    }
}
