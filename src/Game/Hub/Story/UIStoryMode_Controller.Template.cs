namespace Halvane.Game;

public sealed partial class UIStoryMode_Controller
{
    public static readonly Template Template = new("Hub/Story", () =>
        Pane(
            new TouchArea(),
            Pane().Fill().As(out var panelContainer),
            Pane(
                CurrencyChip(ItemInfo.ItemID.stamina).Width(256).Right(340).Top(52),
                CurrencyChip(ItemInfo.ItemID.gold).Width(260).Right(32).Top(52),
                Ribbon("", out var title).Top(168).With(new Button()).As(out var chapters),
                UIStoryModeBanner_Controller.View().Centre().Top(262),
                Row(0, Pill(Palette.Glass, 60, Icon("lock", 40), Text("", Styles.Small with { Color = Color.White }).As(out var condition)).Padded(16, 0, 22, 0)).Left(32).Top(304).As(out var closed),
                PictureButton("ui/parts/pager").Size(96).Mirrored().Left(28).Top(176).As(out var down),
                PictureButton("ui/parts/pager").Size(96).Right(28).Top(176).As(out var up)).Fill().As(out var header),
            Back().As(out var btnClose),
            Pane(
                WorldMapMore.View(out var quests, out var moreSheet).Right(32).Top(324).As(out var more),
                Column(48, ChapterPackButton.Template.Build(), EventBattleButtons.View()).Left(32).Top(390)).Fill().With(new CanvasGroup()).As(out var buttons)
                .With(new UIWorldMapButtonController { _contentCanvasGroup = buttons }).As(out var mapButtons),
            Column(26, new Picture { sprite = "ui/parts/sheet" }, new TouchArea(),
                Pane().Height(256).As(out var chestHolder),
                Row(16,
                    BattleButtonController.ModeButton("league", Texts.Get("Leaderboard/Leaderboard_League")).As(out var btnArcade),
                    BattleButtonController.ModeButton("gold", Texts.Get("WorldMap/Tomb")).As(out var btnTrials),
                    BattleButtonController.ModeButton("battle", Texts.Get("ShipDungeonV2/Dungeon")).As(out var btnDungeon),
                    Space(4),
                    Primary("").Letters(52).Height(148).Wide().As(out var go)).Aligned(Side.Start).Height(176))
                .Padded(48, 40, 40, 34).Across().Bottom(0).As(out var panelSideButtons),
            UIStageList_Controller.View().Across().Down(290).Hidden().As(out var stageList),
            moreSheet).Fill()
        .With(new UIStoryMode_Controller
        {
            panelContainer = panelContainer, panelChapterRewardHolder = chestHolder, header = header, quests = quests, title = title, chapters = chapters,
            stageList = stageList, closed = closed, condition = condition, down = down, up = up,
            btnClose = btnClose, mapButtons = mapButtons, more = more, panelSideButtons = panelSideButtons, go = go,
            btnArcade = btnArcade, btnTrials = btnTrials, btnDungeon = btnDungeon,
        }));
}
