namespace Halvane.Game;

// The moment itself.
public sealed partial class InventoryPetDetailUpgradeSection
{
    void Ask()
    {
        if (Check().IsShortOfGold) TaskUpgrade().Forget();
        else _inventoryPetSelected.Ask(Buttons.main.text, () => TaskUpgrade().Forget());
    }

    async Task TaskUpgrade()
    {
        var check = Check();
        if (check.IsShortOfGold)
        {
            PromptForResourceFactory.CreatePromptForResource(ResourceType.Gold, check.goldNeeded, () =>
            {
                if (IsActive) RefreshChoice();
            });
            return;
        }
        var (pet, chosen) = (_currentPetDetail, _inventoryPetSelected.Chosen.ToArray());
        var (level, part) = (pet.level, (float)pet.exp / Math.Max(1, pet.expLimit));
        PetUpgradeResult result = _currentUpgradeType switch
        {
            EUpgradeType.LevelUp => pet.Leveling(chosen),
            EUpgradeType.Evolve => pet.Evolve(chosen),
            _ => pet.UpgradePassiveSkill(_currentPassiveSkillDetail!, chosen),
        };
        if (!result.IsSuccessful)
        {
            Log.Error($"{pet.petType} can't grow: {result}");
            PopupManager.Instance.CreateNewPopupDialogAsync(PopupDialogInfoBuilder
                .Error("PopupDialog_ErrorInventoryUpgradePet", Texts.Get("Error/Unknown"))
                .WithButtonLeft(Constant.kOk, EButtonAssetType.Blue, null)
                .WithButtonClose(true)
                .Build());
            Refresh();
            return;
        }
        using (var hurry = new Hurry())
        {
            await InventoryPetDetailController.PlayScarifyPetAnimation(_inventoryPetSelected, hurry);
            if (IsDestroyed) return;
            if (result is LevelingPetResult) await _inventoryOverviewInfo.PlayLevelingAnimation(pet, level, part, InventoryPetDetailController._petBasicInfo.PlayLevelUpEffect, hurry);
            else InventoryPetDetailController._petBasicInfo.PlayLevelUpEffect();
            if (IsDestroyed) return;
            InventoryPetDetailController.RefreshBasicInformation();
            Refresh();
        }
        if (result is EvolvePetResult { listPassiveSkillUnlocked: [var learned, ..] })
            PopupManager.Instance.Open<InventoryPetDetailSkillUnlockUI>(InventoryPetDetailSkillUnlockUI.Template, popup => popup.Init(pet, learned))
                .onClose = InventoryPetDetailController.ShowSkillSection;
        else if (result is UpgradePassiveSkillPetResult or EvolvePetResult)
            PopupManager.Instance.TaskCreateToastResult(Texts.Get(result is EvolvePetResult ? "Pets/NewStar" : "Pets/SkillUp"), isSuccess: true).Forget();
    }
}
