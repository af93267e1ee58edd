using Halvane.Engine.Text;
using Halvane.Game.Battle;

namespace Halvane.Game;

/// <summary>What a stage's three stars ask for, which of them the player has, and what the others bring.</summary>
public sealed class UIPanelMapChallengeDetails : ScreenPart
{
    const float RewardSeconds = 0.35f;
    const string NormalStar = "ui/icons/star", SpecialStar = "ui/icons/star-extra";

    public required ChallengeRow[] _challengeRow;

    /// <summary>What the stars lead to, once no chapter waits for them any more.</summary>
    public required Label goal;

    /// <summary>An aim with what it brings at its end.</summary>
    public sealed record ChallengeRow(UIChallengeRow Row, CanvasGroup Reward, Picture Icon, Label Amount, Picture Light)
    {
        internal static Part Make(out ChallengeRow row)
        {
            var value = Ui.Row(8, Ui.Icon("diamond", 50).As(out var icon), Text("", Styles.Body).As(out var amount));
            var made = UIChallengeRow.Row(58, value);
            row = new(made, value.With(new CanvasGroup()), icon, amount, Ui.Make(new Picture { sprite = "ui/parts/chosen" }).Free().Fill(-10).Hidden());
            made.SceneObject.Add(row.Light.SceneObject);
            return made;
        }

        internal void ShowReward(RewardLook look, long count) => ShowAtEnd(PathOf(look.Image), Writing.Amount(count), Styles.Body);

        /// <summary>How many of an element the player's team has now, of those that the aim wants.</summary>
        internal void ShowTeam(ICharacterController.Element element, GameplayObjectiveConfig aim)
        {
            var has = CollectionInfo.GetTotalElementsInTeam(element);
            ShowAtEnd($"ui/icons/{element}", $"{has}/{aim.TargetValue}", Styles.Body with { Color = aim.CanPassChallenge(has) ? Palette.Gain : Palette.Short });
        }

        void ShowAtEnd(string icon, string amount, TextStyle style)
        {
            (Icon.sprite, Amount.text, Amount.style, Reward.alpha) = (icon, amount, style, 0);
            Reward.SceneObject.Activate();
        }

        internal async Task Show(bool isPassed, bool showsReward)
        {
            await (isPassed ? Row.TaskShowCompleteState() : Row.TaskShowIncompleteState());
            if (showsReward && Reward.IsActive) await Reward.FadeTo(1, RewardSeconds).InRealTime().Done;
        }
    }

    public bool IsChallengeShown { get; set; }

    public static UIPanelMapChallengeDetails View()
    {
        var rows = new ChallengeRow[3];
        return Column(12, Row(Section(Texts.Get("StageDetails/Stars")).Wide(), Text("", Styles.Note with { Bold = true, Color = Palette.Gain }).As(out var goal)), ChallengeRow.Make(out rows[0]), ChallengeRow.Make(out rows[1]), ChallengeRow.Make(out rows[2]))
            .With(new UIPanelMapChallengeDetails { _challengeRow = rows, goal = goal });
    }

    /// <summary>Shown from the start: chapters open for stars, and nobody wins those that he doesn't know of.</summary>
    public void InitStoryChallenge(int mapIndex, MapInfo map, bool isExtraMap)
    {
        IsChallengeShown = true;
        Init(map.ListObjectives, isExtraMap ? SpecialStar : NormalStar);
        var story = DataManager.Instance.storyModeData;
        goal.text = !isExtraMap && story.IsFinalStage && story.GetTotalStarAtIndexMap(mapIndex) < map.ListObjectives.Length && QuestManager.GetNextTargetStarAmount(story.GetTotalStars()) is { } next
            ? Texts.Get("StarPicture/NextAt", next) : "";
        if (!isExtraMap)
        {
            // Before one takes off is the time to change the team.
            foreach (var (row, aim) in _challengeRow.Zip(map.ListObjectives))
                if (StoryModeData.ElementFor(aim) is { } element) row.ShowTeam(element, aim);
            return;
        }
        foreach (var (row, rewards) in _challengeRow.Zip(map.exRewards))
            if (rewards is [{ } first, ..] && RewardLook.Of(first) is { } look) row.ShowReward(look, look.Count ?? 1);
    }

    /// <summary>Each aim brings what those before it do, and more.</summary>
    public void InitDungeonChallenge(MapInfo map)
    {
        IsChallengeShown = true;
        Init(map.ListObjectives, NormalStar);
        goal.text = "";
        var sum = 0L;
        foreach (var (row, reward) in _challengeRow.Zip(map.rewards))
            if (RewardLook.Of(reward) is { } look) row.ShowReward(look, sum += look.Count ?? 1);
    }

    /// <summary>Points out the task that the player has come for.</summary>
    public void Light(int? task)
    {
        foreach (var (i, row) in _challengeRow.Index()) row.Light.SceneObject.SetActive(i == task);
    }

    public Task TaskShowStoryChallenges(int mapIndex, bool isExtraMap)
    {
        var stars = DataManager.Instance.storyModeData.GetStarsByMapIndex(mapIndex, isExtraMap) ?? [];
        return Show(i => stars.ElementAtOrDefault(i), static isPassed => !isPassed);
    }

    public Task TaskShowDungeonChallenges(int starsWon) => Show(i => i < starsWon, static _ => true);

    void Init(IReadOnlyList<GameplayObjectiveConfig> objectives, string star)
    {
        SceneObject.SetActive(IsChallengeShown);
        foreach (var (i, row) in _challengeRow.Index())
        {
            row.Reward.SceneObject.Deactivate();
            row.Row.SceneObject.SetActive(i < objectives.Count);
            row.Row.UpdateStarSprite(star);
            if (i < objectives.Count) row.Row.Init(objectives[i].Description);
        }
    }

    async Task Show(Func<int, bool> isPassed, Func<bool, bool> showsReward)
    {
        if (!IsChallengeShown) return;
        await Task.WhenAll(_challengeRow.Index().Where(static row => row.Item.Row.IsActive).Select(row => row.Item.Show(isPassed(row.Index), showsReward(isPassed(row.Index)))));
    }
}
