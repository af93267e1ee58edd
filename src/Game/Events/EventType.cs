namespace Halvane.Game;

public partial class IEventData
{
    /// <summary>The live events. Saves and the server know them by these numbers.</summary>
    public enum Type
    {
        Unknown = 0,
        MetaEvent_00 = 1, MetaEvent_01, MetaEvent_02, MetaEvent_03, MetaEvent_04, MetaEvent_05, MetaEvent_06, MetaEvent_07,
        MetaEvent_08 = 9, MetaEvent_09, MetaEvent_10, MetaEvent_11, MetaEvent_12, MetaEvent_13, MetaEvent_14, MetaEvent_15,
        MetaEvent_16 = 17, MetaEvent_17, MetaEvent_18, MetaEvent_19, MetaEvent_20, MetaEvent_21, MetaEvent_22,
        MetaEvent_PiggyBankStage_1 = 24, MetaEvent_PiggyBankStage_2, MetaEvent_PiggyBankStage_3,
        MetaEvent_DoubleFirstBuyDiamond = 27, MetaEvent_ShipShardChest, MetaEvent_Bingo, MetaEvent_MountBanner,
        MetaEvent_BlackFriday = 31, MetaEvent_PersonalizedMountBanner, MetaEvent_TreasureLadderSeasonal, MetaEvent_BlindBox,
        MetaEvent_ThreadOfFate = 35,
        EventInGame_00 = 101, EventInGame_01, EventInGame_02, EventInGame_03, EventInGame_04, EventInGame_05,
        EventInGame_06 = 107, EventInGame_07, EventInGame_08, EventInGame_09, EventInGame_10, EventInGame_11,
        DungeonEvent_00 = 201, DungeonEvent_01, DungeonEvent_02, DungeonEvent_03, DungeonEvent_04,
        EventInGame_GiftRoad = 206,
        DungeonEvent_BossThreat = 207,
    }
}
