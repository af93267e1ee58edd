namespace Halvane.Game;

public sealed partial class UIChapterRewardUnlock
{
    /// <summary>Whether the nest has room for the eggs of the first chest that waits.</summary>
    public static bool CheckCanClaimRewards()
    {
        if (Waiting().Select(static chapter => chapter.Inside).FirstOrDefault() is not { } first || HasRoom(first)) return true;
        PopupManager.Instance.CreatePopupEggSlotFull(null);
        return false;
    }

    /// <summary>Opens all chests that wait.</summary>
    /// <param name="chest">The picture of the one that was tapped.</param>
    void OnClickButtonActive(string chest)
    {
        // A second tap while it opens would take the next chest unseen.
        if (isClaiming || !Story.HasRewardChest || !CheckCanClaimRewards()) return;
        isClaiming = true;
        ShowOpening(chest, ClaimRewardsLogic());
    }

    /// <summary>Gives what is in it, and in all others that wait; those with eggs only as long as the nest has room.</summary>
    /// <returns>What the player got: eggs that need no nest have hatched.</returns>
    public static List<WSRewardData> ClaimRewardsLogic()
    {
        List<WSRewardData> received = [];
        foreach (var (reached, _) in Waiting().ToList())
            while (InsideNext(reached) is { } inside && HasRoom(inside))
            {
                reached.Claim();
                var known = inside.Where(static reward => reward.pet is not { } pet || !DataManager.Instance.mosslingdexData.IsPetCurrentlyHidden(pet.petType));
                received.AddRange(Rewards.Give(known, "a chapter's chest"));
            }
        return received;
    }

    /// <summary>The chapters with chests that wait, each with what is in its first.</summary>
    static IEnumerable<(ChapterRewardUnlockData Reached, List<WSRewardData> Inside)> Waiting() =>
        from reached in Story.ListChapterRewardUnlockData let inside = InsideNext(reached) where inside is not null select (reached, inside);

    static List<WSRewardData>? InsideNext(ChapterRewardUnlockData reached) =>
        reached.CountUnlocked > 0 ? Stages.ElementAtOrDefault(reached.ID)?.ListRewardChest.ElementAtOrDefault(reached.CurrentUnlocked)?.Rewards : null;

    /// <summary>Each egg needs a free place in the nest.</summary>
    static bool HasRoom(IEnumerable<WSRewardData> inside) => DataManager.Instance.inventoryData.eggStoreData.CheckCanAddEgg(Rewards.CountEggs(inside));

    /// <summary>The chest springs open, and the player sees what was in it.</summary>
    void ShowOpening(string chest, IReadOnlyList<WSRewardData> received) => RewardReveal.Open(chest, received, () =>
    {
        isClaiming = false;
        if (!IsDestroyed) _onOpenChest.OnNext(default);
    });
}
