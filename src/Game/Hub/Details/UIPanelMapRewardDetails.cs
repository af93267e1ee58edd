using static Halvane.Game.Battle.GameSetting;

namespace Halvane.Game;

/// <summary>What the first win of a stage brings, as long as that is still to come, and what each win in the Golden Tomb does.</summary>
public sealed class UIPanelMapRewardDetails : ScreenPart
{
    public required Grid _rewardHolder;
    public required Label when;

    readonly List<RewardCellNewController> _listRewardCells = new(5);

    public bool IsRewardShown { get; set; }

    public static UIPanelMapRewardDetails View() =>
        Column(16,
            Row(Section(Texts.Get("UI/Rewards")).Wide(), Text(Texts.Get("StageDetails/FirstWin"), Styles.Note with { Bold = true, Color = Palette.Gain }).As(out var when)),
            Grid(5, 8).As(out var cells).PopsUp())
        .With(new UIPanelMapRewardDetails { _rewardHolder = cells, when = when });

    public void GenerateRewards(int count)
    {
        while (_listRewardCells.Count < count)
        {
            var cell = RewardCell().Hidden();
            _rewardHolder.SceneObject.Add(cell.SceneObject);
            _listRewardCells.Add(cell);
        }
    }

    /// <summary>A stage of the story shows them until it is won, the Golden Tomb always. What finds no cell is not shown.</summary>
    public void InitRewards(int mapIndex, bool isExtraMap, GamePlayMode playMode, IReadOnlyList<WSRewardData> rewards)
    {
        IsRewardShown = !isExtraMap && (playMode == GamePlayMode.GoldenTomb || playMode == GamePlayMode.StoryMode && mapIndex == DataManager.Instance.storyModeData.currentMap);
        SceneObject.SetActive(IsRewardShown);
        if (!IsRewardShown) return;
        when.text = Texts.Get(playMode == GamePlayMode.GoldenTomb ? "StageDetails/EveryWin" : "StageDetails/FirstWin");
        foreach (var (cell, reward) in _listRewardCells.Showing(rewards)) cell.SetData(reward).SetBonusLabel(reward.HaveBonusLabel);
    }
}
