namespace Halvane.Game;

public sealed partial class UIChapterRewardUnlock
{
    public bool CheckCanClaimRewards()
    {
        if (HasRoom(rewards)) return true;
        PopupManager.Instance.CreatePopupEggSlotFull(null);
        return false;
    }

    /// <summary>Opens the chest, and all others that wait.</summary>
    void OnClickButtonActive()
    {
        // A second tap while it opens would take the next chest unseen.
        if (isClaiming || State != ChapterRewardState.Unlocked || !CheckCanClaimRewards()) return;
        isClaiming = true;
        ShowOpening(ClaimRewardsLogic());
    }

    /// <summary>Gives what is in it, and in all others that wait; those with eggs only as long as the nest has room.</summary>
    /// <returns>What the player got: eggs that need no nest have hatched.</returns>
    public static List<WSRewardData> ClaimRewardsLogic()
    {
        List<WSRewardData> received = [];
        foreach (var reached in Story.ListChapterRewardUnlockData)
            while (reached.CountUnlocked > 0 && Stages.ElementAtOrDefault(reached.ID)?.ListRewardChest.ElementAtOrDefault(reached.CurrentUnlocked)?.Rewards is { } inside && HasRoom(inside))
            {
                reached.Claim();
                received.AddRange(Rewards.Give(inside.Where(static reward => reward.pet is not { } pet || !DataManager.Instance.mosslingdexData.IsPetCurrentlyHidden(pet.petType)), "a chapter's chest"));
            }
        return received;
    }

    /// <summary>Each egg needs a free place in the nest.</summary>
    static bool HasRoom(IEnumerable<WSRewardData> inside) => DataManager.Instance.inventoryData.eggStoreData.CheckCanAddEgg(Rewards.CountEggs(inside));

    /// <summary>The chest springs open, and the player sees what was in it.</summary>
    void ShowOpening(IReadOnlyList<WSRewardData> received) => RewardReveal.Open(Chest, received, () =>
    {
        isClaiming = false;
        if (!IsDestroyed) _onOpenChest.OnNext(Unit.Default);
    });
}
