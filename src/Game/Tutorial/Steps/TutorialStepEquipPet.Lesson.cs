using static Halvane.Game.UIUpgradeScreen;

namespace Halvane.Game;

// The lesson: the first pet has hatched, and gets a place beside the ship.
public sealed partial class TutorialStepEquipPet
{
    /// <summary>Everyone's first.</summary>
    const IPetInfo.PetType FirstPet = IPetInfo.PetType.Pet_14;

    /// <summary>So long the player sees the two beside each other before he is led on.</summary>
    const float SecondsTogether = 1.5f;

    static InventoryPetController? Pets => InventoryPetManager.Instance.OrNull()?.InventoryPetController;

    static async Task TaskMeetPet(CancellationToken token)
    {
        // Who was interrupted may have it already.
        if (DataManager.Instance.petData.listPetDetail.Exists(static pet => !pet.IsFood)) return;
        await TaskTalk(GameInformation.instance.dialogues.TutorialStepEquipPet._dialogueIntroEquipPet, token);
        await TaskHatch(token);
    }

    static async Task TaskEquipPet(CancellationToken token)
    {
        var owned = DataManager.Instance.petData;
        await TaskFocus(Home.btnPets.Rect, "Tutorial/TapPets", 1, token);
        await TaskShowUpgradeScreen(EUpgradeScreenTab.Pet).WaitAsync(token);
        await Until(() => token.IsCancellationRequested || Pets?.IsActive == true);
        token.ThrowIfCancellationRequested();
        AnalyticEventManager.LogEventTutorialStep(EAnalyticTutorialStep.StepGoPet);

        // Whoever has one along already, from a letter perhaps, knows how.
        if (owned is { currentPetOnLeftDetail: null, currentPetOnRightDetail: null })
        {
            await NextFrame;
            await TaskFocus(Pets!.TutorialFindTargetPetCell()!, "Tutorial/TapPet", 1, token);
            Pets.TutorialSelectTutorialPetCell();
            await Seconds(0.4f);
            await TaskFocus(Pets.TutorialFindEquipButtonOnPetDetail(), "Tutorial/TapTakeAlong", 1, token);
            Pets.TutorialSelectTutorialEquip();
            Tutorial.blockInteractionMask.Deactivate();
            // The album can be looked at meanwhile, and left.
            Screens.Current.Back.isHeard = true;
            await Until(() => token.IsCancellationRequested || Pets is not { CurrentPetInventoryMode: not EPetInventoryMode.Normal });
            token.ThrowIfCancellationRequested();
            Screens.Current.Back.isHeard = false;
            Tutorial.blockInteractionMask.Activate();
            AnalyticEventManager.LogEventTutorialStep(EAnalyticTutorialStep.StepPet);
            AchievementHandler.Instance.EarnAchievement(Constant.kAchievementFirstTimeEquipPet);
            await Seconds(SecondsTogether);
        }
        // The pet beside the ship is kept in another file, which must not come later than the word that it is there.
        DataManager.SaveAtOnce();
        StoredSettings.SetInt(Trigger, 1);
    }

    /// <summary>The map opens below the pets, as home would only flash up between them.</summary>
    static async Task TaskLeaveForMap(CancellationToken token)
    {
        var map = TaskForceOpenWorldMap(token);
        if (IsUpgradeScreenEnable)
        {
            await NextFrame;
            await NextFrame;
            await TaskClose().WaitAsync(token);
            QueueShowUI.CurrentScreen = MainMenuDefaultScene.Story;
        }
        await map;
    }

    static Task TaskHatch(CancellationToken token)
    {
        var hatched = new TaskCompletionSource();
        WSRewardData pet = new(new WSPetDetail { petType = FirstPet, levelEvolution = 0 });
        Rewards.Give([pet], "the first lesson");
        Tutorial.blockInteractionMask.Deactivate();
        RewardReveal.Open(PanelEggOpener.PictureOf(ItemInfo.ItemID.petEggFire), [pet], hatched.SetResult);
        return hatched.Task.WaitAsync(token);
    }
}
