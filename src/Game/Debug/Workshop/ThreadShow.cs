namespace Halvane.Game.Debug.Workshop;

/// <summary>The thread of fate for somebody who has played it for some days: <c>--date 2027-02-10</c>, or another day of a season.</summary>
public sealed class ThreadShow : Component
{
    public static readonly Template Template = new("Workshop/Thread", static () => new SceneObject { new ThreadShow() });

    protected override void OnStart() => QuickStart.Advance(40, static () => Background.Start(async () =>
    {
        await DataManager.Instance.TaskInitEventData();
        var reached = ThreadOfFateStorage.Instance.Data;
        (reached.IsOpenFirstTime, reached._missionsData.Chapter) = (false, 2);
        reached._missionsData.InstallTree();
        Rewards.Give([
            new(ItemInfo.ItemID.ThreadOfFate_Token, 560), new(ItemInfo.ItemID.ThreadOfFate_Exp, 390),
            new(ItemInfo.ItemID.ThreadOfFate_LegendPiece, 3), new(ItemInfo.ItemID.ThreadOfFate_MythicPiece, 5),
        ], "the workshop");
        reached._threadOfFateGachaData.PostSpin(GachaInThreadOfFateRarity.Rare, 17);
        // Otherwise the game's start brings it.
        if (World.Current.Find<NoticeBadgeManager>() is null) NoticeBadgeManager.Template.Spawn().OutlivesScenes = true;
        Scenes.Current.Load(MainMenuScreenController.Scene);
        await Until(static () => MainMenuScreenController.instance is { } menu && menu.IsAtHomeScreenWithoutTutorial);
        MainMenuScreenController.instance!.GoToScreen(ScreenID.ThreadOfFate);
    }));
}
