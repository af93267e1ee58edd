namespace Halvane.Game;

public sealed partial class UIChapterRewardUnlock
{
    const float OpeningSeconds = 0.6f;

    /// <summary>Eggs need a free place in the nest.</summary>
    public bool CheckCanClaimRewards()
    {
        var eggs = rewards.Where(reward => reward is { type: WSRewardData.RewardType.item, item: { } item } && ItemInfo.IsItemTimeEggChest(item.infoId)).Sum(reward => reward.item!.quantity);
        if (eggs <= 0 || DataManager.Instance.inventoryData.eggStoreData.CheckCanAddEgg(eggs)) return true;
        Toasts.Say(Texts.Get("UI/FullEggSlot"), "info");
        return false;
    }

    /// <summary>Opens the chest.</summary>
    void OnClickButtonActive()
    {
        // A second tap while it opens would take the next chest unseen.
        if (isClaiming || State != ChapterRewardState.Unlocked || !CheckCanClaimRewards()) return;
        isClaiming = true;
        var received = rewards;
        ClaimRewardsLogic();
        Background.Start(RoutineClaimRewardsAnimation(received));
    }

    /// <summary>Gives what is in it, and saves.</summary>
    public void ClaimRewardsLogic()
    {
        foreach (var chests in Story.ListChapterRewardUnlockData.Where(chests => chests.ID == chapterID)) chests.Claim();
        foreach (var reward in rewards) Give(reward);
        DataManager.ExecuteSave();
    }

    static void Give(WSRewardData reward)
    {
        var player = DataManager.Instance;
        switch (reward)
        {
            case { type: WSRewardData.RewardType.item, item: { } item }:
                player.inventoryData.AddStackableItem(item.infoId, item.quantity);
                break;
            case { type: WSRewardData.RewardType.equipment, equipment: { } equipment }:
                player.inventoryData.AddEquipment(equipment);
                break;
            case { type: WSRewardData.RewardType.pet, pet: { } pet } when !player.mosslingdexData.IsPetCurrentlyHidden(pet.petType):
                player.petData.AddNewPet(new PetDetail(pet, isNewPet: true), needLogEvent: true);
                break;
        }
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
        MainMenuScreenController.instance?.UpdateCashValue();
        isClaiming = false;
        if (!IsDestroyed) _onOpenChest.OnNext(Unit.Default);
    }

    const float MostSecondsCovered = 3;
}
