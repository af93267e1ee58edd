namespace Halvane.Game;

// Which ships the player has, which one he flies, and what they learn.
public sealed partial class UIMountDetail_Controller
{
    /// <summary>Lets the ship on display fly from now on.</summary>
    public void OnClickButtonSelect()
    {
        var ship = mountDetail;
        if (ship.IsMountSelected) Toasts.Say(Texts.Get("MountPetDetail/Already main Pellit", ship.myInfo.MountName), "ship");
        else Player.mountData.SetCurrentMount(ship, () =>
        {
            Sounds.Play("menu/claim");
            mountDetailMain.sparks.Throw();
            Toasts.Say(Texts.Get("MountPetDetail/Is Main Pellit now", ship.myInfo.MountName), "ship");
            shipsController.StartShow(ship);
            StartRefresh();
        });
    }

    public void OnClickButtonSummon()
    {
        var ship = mountDetail;
        // It became his while he was looking.
        if (ship.IsDue) ReceiveIfDue();
        else if (ship.myInfo.MustUnlockByAds) OnButtonWatchAds();
        else if (ship.soulStone < ship.NumSoulStonesNeedToSummon) PromptForShipPartController.Show(ship, ship.NumSoulStonesNeedToSummon, PromptForShipPartController.OpenFrom.Summon);
        else if (!ship.Summon().stands()) Toasts.Say(Texts.Get("MountPetDetail/Can't summon Pellit"), "info");
        else ship.Summon().Sell(_ => Welcome(ship, payType: 0).Forget());
    }

    /// <summary>A ship has come, whichever way.</summary>
    public async Task Welcome(MountDetail ship, int payType)
    {
        AnalyticEventManager.LogEvent("mount_summon", new Dictionary<string, string> { ["pay_type"] = $"{payType}", ["mount_type"] = $"{ship.mountType}" });
        SummonHighlights.HasCome(ship);
        await Celebrate(ship, isNew: true);
    }

    public void OnButtonDemo() => ShipDemoController.Instance.AskToPlay(mountDetail.mountType, DemoOriginScreen.MountDetail);

    public void ShowSkills() => tabsController.Choose(SkillsTab);

    void ShowSkillup(ShipSkill skill)
    {
        skillsController.SceneObject.Deactivate();
        mountDetailSkillup.StartShow(skill);
        Screens.Current.Back.Ask(mountDetailSkillup, OpenTab);
    }

    /// <summary>Goes back from a skill to the list of skills, or from the next star to the ship; says whether one of them was open.</summary>
    public bool StepBack()
    {
        if (!IsActive) return false;
        if (tabsController.chosen == EvolveTab) TurnBackFromStar();
        else if (mountDetailSkillup.IsActive) OpenTab();
        else return false;
        return true;
    }

    void UpgradeSkill(ShipSkill skill)
    {
        switch (skill.Check().status)
        {
            case UpgradeSkillMountResult.Status.Successful when skill.Upgrade().status == UpgradeSkillMountResult.Status.Successful:
                mountDetailMain.StartPlayUpgradeEffect();
                OpenTab();
                break;
            case UpgradeSkillMountResult.Status.NotEnoughGold: PromptForResourceFactory.CreatePromptForResource(ResourceType.Gold, skill.Gold); break;
            case UpgradeSkillMountResult.Status.NotEnoughSoulStone: PromptForShipPartController.Show(skill.Ship, skill.SoulStones, PromptForShipPartController.OpenFrom.UpgradeSkill); break;
        }
    }
}
