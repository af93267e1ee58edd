using Halvane.Game.Battle;

namespace Halvane.Game;

/// <summary>A map of the story, on its main way or beside it.</summary>
public partial class StoryBattle : ICustomGameplayMode
{
    /// <summary>The map, counted from 0 through the whole story; the one that is selected if nothing is said.</summary>
    public int? Map { get; init; }

    /// <summary>Whether it is the one beside that map.</summary>
    public bool IsExtra { get; init; }

    /// <summary>Whether the battle was paid before, and broken off.</summary>
    public bool IsPaid { get; init; }

    protected static DataManager Player => DataManager.Instance;

    protected static StoryModeData Story => Player.storyModeData;

    protected static MapInfo? Selected => Story.mapInfoSelected;

    public override GameSetting.GamePlayMode Kind => GameSetting.GamePlayMode.StoryMode;

    public override string ReportName => StoryReports.NameOf(Story.currentSelectedMapIsExtra);

    public override GamePlayModeInfo ModeInfo => BattleModes.Read<StoryModeInfo>(GameSetting.IsDemoShip ? "ship-demo" : "story");

    public override string Title => Story.FlownStageName;

    public override int Price => IsPaid ? 0 : Selected?.staminaCost ?? 0;

    public override bool IsRefunded => true;

    public override HomePanelController.UpgradeScreenTrackBackData WayBack =>
        new((int)Kind) { IsOpenMapDetail = true, IndexMapDetail = Map ?? Story.currentMapSelected, IsExtraMap = Map is null ? Story.currentSelectedMapIsExtra : IsExtra };

    public override MainMenuDefaultScene LeadsTo => MainMenuDefaultScene.Story;

    public override BattleDefaultTab? Tab => BattleDefaultTab.Story;

    public override string RefusalId => "PopupDialog_ErrorPlayStory";

    public override void Choose()
    {
        if (Map is { } map) Story.Select(map, IsExtra);
    }

    public override void Start(Answered<WSStartGameResponse> answered)
    {
        if (IsPaid) answered(true, null, new() { gameId = WebserviceHelper.StoryGameId });
        else WebserviceHelper.Instance.StartGameStoryMode(Story.currentMapSelected, needGetFriendList: false, answered);
    }

    public override async Routine BookEnd(GamePlayManager battle, bool isWin)
    {
        if (battle.onEndStoryModeCallback is { } end) UtilitiesForGamePlayManager.Book(end);
        var (map, isExtra) = (Story.currentMapSelected, Story.currentSelectedMapIsExtra);
        if (!GameSetting.IsTrial) ConsumableItemPanelInGameController.ValidateDataForShieldRecommendation(map, isWin, isExtra);
        await new ScoreSubmission<WSPostScoreStoryModeResponse>("Story")
        {
            Post = answered => WebserviceHelper.Instance.PostScoreStoryMode(
                Player.gameId!, GamePlayManager.SecondsPlayed, GamePlayManager.SecondsByClock, map, isExtra, battle.collectionInfo, isWin, answered),
            Done = answer =>
            {
                UtilitiesForGamePlayManager.HandleAfterSubmitScoreOnStoryMode(battle, answer, out var opensNext);
                if (isWin && !isExtra && !GameSetting.IsTrial) StoryReports.TellOfWin(battle, map, opensNext);
                battle.CountForMissions();
            },
        }.Run();
    }

    public override void Tell(GamePlayManager battle, BattleMoment moment) => StoryReports.Tell(battle, moment);

    public override Routine Return(MainMenuScreenController menu, Action? onShown) => menu.ReturnToStoryMode(onShown);
}
