namespace Halvane.Game;

/// <summary>What the reports know of how far a player has come; told anew whenever it changes, so that all later events stand beside it.</summary>
static class PlayerReports
{
    static DataManager Player => DataManager.Instance;

    /// <summary>Another player, or the same one after a start: everything is told.</summary>
    public static void TellAll()
    {
        var story = Player.storyModeData;
        BackendServices.SetAnalyticsUserProperty("mode_current", StoryReports.NameOf(isExtra: false));
        TellOfShips();
        Tell("stage_current", story.currentMapSelected);
        Tell("stage_max", story.currentMap);
        Tell("chapter_current", story.currentStageSelected);
        Tell("chapter_max", story.currentStage);
        Tell("balance_gold_n", Player.playerData.gold);
        Tell("balance_diamond_n", Player.playerData.diamond);
    }

    /// <summary>Data that are only being read tell nothing: they may be another player's.</summary>
    public static void Tell(string property, int value)
    {
        if (DataManager.IsInited) BackendServices.SetAnalyticsUserProperty(property, $"{value}");
    }

    public static void TellOfShips() => BackendServices.SetAnalyticsUserProperty("vazaruda_info_current",
        string.Join(',', Player.mountData.listMountDetail.Where(static ship => ship.hasSummoned).Select(static ship => $"{ship.mountType}:{ship.level}:{ship.LevelEvolution}")));

    public static void TellOfBalance(MsgUpdateBalance balance)
    {
        if (balance.ItemID == ItemInfo.ItemID.gold) Tell("balance_gold_n", balance.TotalAmount);
        if (balance.ItemID == ItemInfo.ItemID.diamond) Tell("balance_diamond_n", balance.TotalAmount);
    }
}
