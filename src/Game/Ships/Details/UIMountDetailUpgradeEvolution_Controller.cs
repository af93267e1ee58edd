namespace Halvane.Game;

/// <summary>What the ship's next star brings and takes.</summary>
public sealed class UIMountDetailUpgradeEvolution_Controller : ScreenPart
{
    const float ButtonHeight = 128;

    public required StarsHelper starsNow, starsNext;
    public required Label damageNow, damageNext, capNow, capNext, unlocks;
    public required Stack learned, costs;
    public required SceneObject starArrow;
    public required TextButton evolveButton, btnUnlockShardByAds;

    public Action? callbackOnSubmit;

    public static UIMountDetailUpgradeEvolution_Controller Page() =>
        Pane(
            Row(20, Stars(52).As(out var now), Icon("next", 46).Tinted(Palette.Tick).As(out var arrow), Stars(52).As(out var next)).Packed(Side.Middle).Across().Top(0).Height(56),
            Column(6,
                FactRow(Icon("battle", 58), Body(Texts.Get("MountPetDetail/SkillStatAtk")).Wide(), UIMountDetailUpgradeSkillup_Controller.Change(out var damageNow, out var damageNext)),
                FactRow(Icon("up", 58).Tinted(Palette.Tick), Body(Texts.Get("Pets/HighestLevel")).Wide(), UIMountDetailUpgradeSkillup_Controller.Change(out var capNow, out var capNext))).Across().Top(66),
            Row(16, Note("").As(out var unlocks), Row(12).As(out var learned)).Across().Top(244).Height(100),
            Row(12).Across().Bottom(ButtonHeight + 12).As(out var costs),
            Row(20, Secondary("").Icon("video").Letters(40).Size(290, ButtonHeight).As(out var shards), Primary(Texts.Get("MountPetDetail/Evolve")).Letters(50).Height(ButtonHeight).Wide().As(out var evolve)).Across().Bottom(0))
        .With(new UIMountDetailUpgradeEvolution_Controller
        {
            starsNow = now, starsNext = next, damageNow = damageNow, damageNext = damageNext, capNow = capNow, capNext = capNext, unlocks = unlocks,
            learned = learned, costs = costs, starArrow = arrow.SceneObject, evolveButton = evolve, btnUnlockShardByAds = shards,
        });

    protected override void OnCreate() => evolveButton.Tapped = () => callbackOnSubmit?.Invoke();

    public void StartRefresh(MountDetail ship)
    {
        var result = ship.CheckEvolve();
        var canGrow = !ship.IsMaxLevelEvolution;
        starsNow.Show(ship.LevelEvolution);
        starsNext.Show(result.newLevelEvolution);
        starArrow.SetActive(canGrow);
        starsNext.SceneObject.SetActive(canGrow);
        (damageNow.text, damageNext.text) = (Writing.Amount((long)ship.CurrentAtkPower), Writing.Amount((long)result.newAtkPower));
        (capNow.text, capNext.text) = ($"{ship.LevelMax}", $"{result.newLevelCap}");
        ShowLearned(result);
        costs.Emptied();
        evolveButton.kind = result.status == EvolveMountResult.Status.Successful ? ButtonKind.Primary : ButtonKind.Quiet;
        btnUnlockShardByAds.SceneObject.SetActive(ship.myInfo.CurrentAdsUnlockData.IsSupportGetShardsByAds && (!canGrow || ship.TotalEvolveMaterials < ship.NumSoulStoneNeedToEvolve));
        btnUnlockShardByAds.text = $"+{ship.myInfo.CurrentAdsUnlockData.NumShardsPerAds}";
        if (!canGrow) return;
        var player = DataManager.Instance.playerData;
        costs.Holds(Cost(ship.MySoulStoneInfo?.icon ?? "ship", ship.TotalEvolveMaterials, ship.NumSoulStoneNeedToEvolve).Wide());
        if (ship.GetCrystalEvolve().item is { quantity: > 0 } shards) costs.Holds(Cost(CurrencyBinder.IconOf(shards.infoId), player.GetStackableItemNum(shards.infoId), shards.quantity).Wide());
        costs.Holds(Cost("gold", player.gold, ship.GoldNeedToEvolve).Wide());
    }

    /// <summary>The skills and the bonus that wake with the star.</summary>
    void ShowLearned(EvolveMountResult result)
    {
        learned.Emptied();
        if (result.listPassiveSkillUnlocked is [var skill, ..]) learned.Holds(Icon(skill.myInfo.icon, 92), Body(skill.myInfo.myName));
        if (result.listBonusEffectUnlocked is [{ myInfo: { } bonus }, ..]) learned.Holds(Icon(bonus.Icon, 84), Text($"{bonus.Tag}: {bonus.Name}", Styles.Body with { Color = bonus.TagColor }));
        unlocks.text = learned.SceneObject.Children.Any() ? Texts.Get("Ships/Brings") : "";
    }
}
