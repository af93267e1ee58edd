using static Halvane.Game.UpgradeEquipmentResult;

namespace Halvane.Game;

// The moment itself.
public sealed partial class UIEquipmentUpgradeController
{
    const float ChargeSeconds = 1, GlowSeconds = 0.3f;

    void OnClickButtonUpgrade()
    {
        switch (_upgradeEquipmentData.CheckUpgrade(chosen))
        {
            case Status.Successful: Ask(); break;
            case Status.NotEnoughGold: PromptForResourceFactory.CreatePromptForResource(ResourceType.Gold, _upgradeEquipmentData.GoldNeedToUpgrade, Refresh); break;
            case Status.NotEnoughDiamond: PromptForResourceFactory.CreatePromptForResource(ResourceType.Diamond, _upgradeEquipmentData.DiamondNeedToUpgrade, Refresh); break;
        }
    }

    /// <summary>Nothing that the player would miss is gone by a slip of the finger.</summary>
    void Ask()
    {
        var dear = chosen.Where(static item => item.IsDear).Select(static item => item.Name).ToArray();
        if (dear.Length == 0) TaskUpgrade().Forget();
        else PopupManager.Instance.CreateNewPopupDialogAsync(PopupDialogInfoBuilder
            .Warning("PopupDialog_UseDearEquipment", Texts.Get("Equipment/AreDear", Writing.List(dear)))
            .WithButtonLeft(Texts.Get("UI/Keep"), EButtonAssetType.Yellow, null)
            .WithButtonRight(upgrade.text, EButtonAssetType.Red, () => TaskUpgrade().Forget())
            .Build());
    }

    async Task TaskUpgrade()
    {
        var (equipment, before) = (_upgradeEquipmentData, _upgradeEquipmentData.Clone());
        UpgradeEquipmentResult result;
        using (var hurry = new Hurry())
        {
            await Charge(hurry);
            if (IsDestroyed) return;
            result = equipment.Upgrade(chosen);
            if (result.status != Status.Successful)
            {
                PopupManager.Instance.CreateNewPopupDialogAsync(PopupDialogInfoBuilder
                    .Error("PopupFailedUpgradeId", Texts.Get($"Error/{result.status}"))
                    .WithButtonLeft(Constant.kOk, EButtonAssetType.Blue, null)
                    .Build());
                Refresh();
                return;
            }
            Show(equipment);
            MessageBroker.Default.Publish(new MsgOnEquipmentChange());
            if (result.upgradeSuccessfully) Upgraded?.Invoke();
            await hurry.Rest(GlowSeconds);
        }
        if (result.upgradeSuccessfully) await PopupManager.Instance.TaskCreatePopupStatUpgradeResult(GetEquipmentStatUpgradeResult(before, equipment));
        await PopupManager.Instance.TaskCreateToastResult(Texts.Get(result.upgradeSuccessfully ? "Equipment/Stronger" : "Equipment/NoLuck"), result.upgradeSuccessfully);
    }

    /// <summary>What is used up trembles, more and more.</summary>
    async Task Charge(Hurry hurry)
    {
        const int Beats = 5;
        for (var beat = 1; beat <= Beats && !IsDestroyed && !hurry.IsAsked; beat++)
        {
            Sounds.Play("rewards/wheel-tick");
            foreach (var place in places)
                if (place.equipment is not null) place.cell.Transform.ScaleTo(1 + 0.03f * beat, ChargeSeconds / Beats / 2).Cycles(2, CycleMode.Yoyo).InRealTime();
            await hurry.Rest(ChargeSeconds / Beats);
        }
    }

    /// <summary>What has changed: the first stat, and one of the others at most.</summary>
    public static List<EquipmentStatUpgradeResultData> GetEquipmentStatUpgradeResult(EquipmentItemData before, EquipmentItemData after)
    {
        var changes = new List<EquipmentStatUpgradeResultData>();
        if (!after.primaryStat.IsSameStatValue(before.primaryStat)) Add(before.primaryStat, after.primaryStat);
        if (after.substats.Count != before.substats.Count) changes.Add(new(after.substats[^1].id, after.substats[^1].value, after.substats[^1].value, IsNewStat: true));
        else if (before.substats.Zip(after.substats).FirstOrDefault(static pair => !pair.Second.IsSameStatValue(pair.First)) is (not null, not null) pair)
            Add(pair.First, pair.Second);
        return changes;

        void Add(EquipmentItemStatData old, EquipmentItemStatData now) => changes.Add(new(now.id, old.value, now.value, IsNewStat: false));
    }
}
