namespace Halvane.Game;

/// <summary>What can be tapped in the main menu.</summary>
public enum UIName
{
    None,
    TopbarEnergy, TopbarGold, TopbarDiamond,
    BottomBarShop, BottomBarHome, BottomBarBattlePass, BottomBarTreasure,
    HomePlay,
    BuyTokenFortuneTree_Topbar,
    StoryMap_Dungeon, StoryMap_Endless, StoryMap_TowerOfTrials,
    BuyTokenThreadOfFate_TopBar,
}
