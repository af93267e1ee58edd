namespace Halvane.Game;

// What diamonds buy in the Dungeon.
public sealed partial class ShipDungeonV2Data
{
    /// <summary>All of today's battles again. Each time that is dearer.</summary>
    public Deal RefillAttempts() =>
        Refill(GameInformation.instance.PriceRefreshAttemptForDungeon, TodayDailyAttemptRefillCount, "dungeon_vazaruda_buy_attempt", () => TodayAttempt < TotalAttempt, () =>
    {
        TodayAttempt = TotalAttempt;
        TodayDailyAttemptRefillCount++;
    });

    /// <summary>The same for the battles of one ship.</summary>
    public Deal RefillLimit(IMountInfo.MountType ship)
    {
        var dungeon = DungeonOf(ship);
        return Refill(GameInformation.instance.PriceRefreshLimitForDungeon, dungeon.todayDailyLimitRefillCount, "dungeon_buy_attempt", () => dungeon.todayLimit > 0, () =>
        {
            dungeon.todayLimit = 0;
            dungeon.todayDailyLimitRefillCount++;
        });
    }

    /// <summary>What the selected stage brings with the stars that it has, without a battle. It counts like one.</summary>
    public Deal SkipStage(MountDetail ship)
    {
        var stage = CurrentStageDetail;
        return new(PriceInfo.Diamonds(stage?.DiamondCostToSkip ?? 0), () =>
        {
            var quantity = stage!.GetRewardQuantityForChallenge(DungeonOf(ship.mountType).StageAt(CurrentDungeonStageIndex)._star - 1);
            return RewardsOf(ship.mountType, CurrentDungeonStageIndex).Select(item => new WSRewardData(item, quantity));
        })
        {
            source = "the Dungeon",
            stands = () => stage is not null && TodayAttempt > 0 && GetRemainingLimit(ship) > 0,
            done = () =>
            {
                RegisterUsedShip(ship.mountType);
                LiveOpsActivity.BattleStarted(Battle.GameSetting.GamePlayMode.ShipDungeon);
                MessageBroker.Default.Publish(new MsgOrderedMissionUpdate(MissionInfomation.MissionValueType.PassDungeon, 1));
                MissionHandler.SendMessage(new MissionPlayMetricsMessage(Battle.GameSetting.GamePlayMode.ShipDungeon, DictMonsterKill: null, Score: 0, IsWin: true));
                ShipDungeonV2Storage.Instance.Save();
            },
        };
    }

    /// <param name="isUsed">Whether there is anything to fill up: while the player is asked, a new day may do it for nothing.</param>
    static Deal Refill(int price, int bought, string screenLabel, Func<bool> isUsed, Action refill) => new(PriceInfo.Diamonds(price + price * bought / 2))
    {
        source = "the Dungeon", screenLabel = screenLabel, stands = isUsed,
        done = () =>
        {
            refill();
            ShipDungeonV2Storage.Instance.Save();
            MessageBroker.Default.Publish(new MsgPaymentRefreshDungeon());
        },
    };
}
