namespace Halvane.Game;

/// <summary>A stage with a present, which can be taken once it is won.</summary>
public sealed class NewbieTrainingRewardCellUI : NewbieTrainingProgressPointUI
{
    const float CellWidth = 178, ThingSide = 140, Gap = 8;

    /// <summary>Three of them are as high as two.</summary>
    const float SmallSide = (ThingSide * 2 - Gap) / 3;

    public required VazarudaTrainingRewardData reward;
    public required RewardCellNewController[] things;
    public required CanvasGroup group;
    public required UILockAnimation _lockIcon;

    /// <param name="isWrapped">Only tells that there are several things, not which.</param>
    public static NewbieTrainingRewardCellUI Present(VazarudaTrainingRewardData reward, bool isWrapped)
    {
        var (stage, brings) = (reward.ItemData.StageRequiredToClaim, reward.ItemData.Brings);
        var side = brings.Count > 2 ? SmallSide : ThingSide;
        RewardCellNewController[] things = isWrapped && brings.Count > 1 ? [RewardCell(ThingSide).Show(new("events/flight-school/present"))] : [.. brings.Select(thing => RewardCell(thing, side))];
        var height = isWrapped ? ThingSide : ThingSide * 2 + Gap;
        return Pane(
            Column(Gap, [.. things]).Aligned(Side.Middle).Packed(Side.End).Across().Top(0).Height(height).With(new CanvasGroup()).As(out var group),
            Way(stage, CellWidth, out var line, out var mark).Left(0).Bottom(0),
            Padlock(64).Centre().Bottom(WayHeight + ThingSide * 0.4f).As(out var padlock)).Size(CellWidth, height + Gap + WayHeight)
        .With(new NewbieTrainingRewardCellUI { stage = stage, line = line, _objIconActive = mark, reward = reward, things = things, group = group, _lockIcon = padlock });
    }

    public override void RefreshUI(int playerStage)
    {
        base.RefreshUI(playerStage);
        var (isWon, canTake) = (reward.IsUnlocked(playerStage), reward.IsPlayerCanClaimReward(playerStage));
        _lockIcon.ResetUI();
        _lockIcon.SceneObject.SetActive(!isWon);
        group.alpha = isWon ? 1 : 0.55f;
        foreach (var thing in things)
        {
            thing.Cell.isTaken = reward.IsClaimed;
            thing.CustomOnClick = canTake ? () => NewbieTrainingStorage.Take([reward]).Forget() : null;
            thing.EnableBorderEffect(canTake ? Palette.Trim : (Color?)null);
        }
    }

    public override async Task StartAppearAnimation()
    {
        await base.StartAppearAnimation();
        if (IsDestroyed) return;
        _lockIcon.StartAnimationUnlock();
        group.FadeTo(1, 0.3f).InRealTime();
        foreach (var thing in things) thing.EnableBorderEffect(Palette.Trim);
    }
}
