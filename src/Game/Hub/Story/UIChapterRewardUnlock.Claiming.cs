namespace Halvane.Game;

public sealed partial class UIChapterRewardUnlock
{
    const float OpeningSeconds = 0.6f;

    /// <summary>Eggs need a free place in the nest.</summary>
    public bool CheckCanClaimRewards()
    {
        if (Rewards.HaveRoom(rewards)) return true;
        Toasts.Say(Texts.Get("UI/FullEggSlot"), "info");
        return false;
    }

    /// <summary>Opens the chest.</summary>
    void OnClickButtonActive()
    {
        // A second tap while it opens would take the next chest unseen.
        if (isClaiming || State != ChapterRewardState.Unlocked || !CheckCanClaimRewards()) return;
        isClaiming = true;
        Background.Start(RoutineClaimRewardsAnimation(ClaimRewardsLogic()));
    }

    /// <summary>Gives what is in it.</summary>
    /// <returns>What the player got: eggs that need no nest have hatched.</returns>
    public List<WSRewardData> ClaimRewardsLogic()
    {
        foreach (var chests in Story.ListChapterRewardUnlockData.Where(chests => chests.ID == chapterID)) chests.Claim();
        return Rewards.Give(rewards.Where(static reward => reward.pet is not { } pet || !DataManager.Instance.mosslingdexData.IsPetCurrentlyHidden(pet.petType)), "a chapter's chest");
    }

    /// <summary>The chest springs open, and the player sees what was in it, one thing after the other.</summary>
    async Routine RoutineClaimRewardsAnimation(IReadOnlyList<WSRewardData> received)
    {
        using (new DisposableScreenOverlayCanvas(MostSecondsCovered))
        {
            Sounds.Play("menu/claim");
            shake.Stop();
            imgChest.Transform.Heading = 0;
            await imgChest.Transform.ScaleTo(1.35f, OpeningSeconds / 2).Ease(Ease.OutBack).Cycles(2, CycleMode.Yoyo).InRealTime().Done;
        }
        foreach (var reward in received)
        {
            var isSeen = false;
            PopupManager.Instance.CreatePopupReward(reward, onClose: () => isSeen = true);
            await Until(() => isSeen);
        }
        isClaiming = false;
        if (!IsDestroyed) _onOpenChest.OnNext(Unit.Default);
    }

    const float MostSecondsCovered = 3;
}
