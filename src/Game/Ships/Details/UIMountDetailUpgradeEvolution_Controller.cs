namespace Halvane.Game;

/// <summary>What the ship's next star brings and takes.</summary>
public sealed class UIMountDetailUpgradeEvolution_Controller : ScreenPart
{
    const float ButtonHeight = 128, LookSide = 92, DescriptionWidth = 700;

    public required StarsHelper starsNow, starsNext;
    public required Label damageNow, damageNext, capNow, capNext, unlocks;
    public required Stack learned, costs;

    /// <summary>What a ship with all its stars has no use for.</summary>
    public required SceneObject[] ahead;

    public required Picture shipNext;
    public required UIShipShardProgressController _shipShardProgress;
    public required TextButton evolveButton, btnUnlockShardByAds;
    public required ButtonCheckNotiAds videoNotice;

    /// <summary>Below the button for videos, until there are more.</summary>
    public required Countdown moreVideos;

    public Action? callbackOnSubmit;

    public static UIMountDetailUpgradeEvolution_Controller Page() =>
        Pane(
            Row(20, Stars(52).As(out var now), Icon("next", 46).Tinted(Palette.Tick).As(out var arrow), Stars(52).As(out var next), Icon("ship", LookSide).As(out var shipNext))
                .Packed(Side.Middle).Across().Top(-22).Height(LookSide),
            Column(6,
                FactRow(Icon("battle", 58), Body(Texts.Get("MountPetDetail/SkillStatAtk")).Wide(),
                    UIMountDetailUpgradeSkillup_Controller.Change(out var damageNow, out var damageNext, out var damageAhead)),
                FactRow(Icon("up", 58).Tinted(Palette.Tick), Body(Texts.Get("Pets/HighestLevel")).Wide(),
                    UIMountDetailUpgradeSkillup_Controller.Change(out var capNow, out var capNext, out var capAhead))).Across().Top(66),
            Row(16, Note("").As(out var unlocks), Row(12).As(out var learned)).Across().Top(236).Height(80),
            UIShipShardProgressController.ShardBar().Across().Bottom(ButtonHeight + 88).Height(54).As(out var stones),
            Row(12).Across().Bottom(ButtonHeight + 12).As(out var costs),
            Row(20, Secondary("").ForVideo(ShipVideos.Film).Letters(40).Size(290, ButtonHeight).As(out var shards).With(new ButtonCheckNotiAds()).As(out var notice),
                Primary(Texts.Get("MountPetDetail/Evolve")).Letters(50).Height(ButtonHeight).Wide().As(out var evolve)).Across().Bottom(0))
        .With(new UIMountDetailUpgradeEvolution_Controller
        {
            starsNow = now, starsNext = next, damageNow = damageNow, damageNext = damageNext, capNow = capNow, capNext = capNext, unlocks = unlocks,
            ahead = [arrow.SceneObject, next.SceneObject, damageAhead.SceneObject, capAhead.SceneObject, stones.SceneObject],
            learned = learned, costs = costs, shipNext = shipNext, _shipShardProgress = stones, evolveButton = evolve, btnUnlockShardByAds = shards, videoNotice = notice,
            moreVideos = shards.note.With(new Countdown { label = shards.note }),
        });

    protected override void OnCreate() => evolveButton.Tapped = () => callbackOnSubmit?.Invoke();

    public void StartRefresh(MountDetail ship)
    {
        var result = ship.CheckEvolve();
        var canGrow = !ship.IsMaxLevelEvolution;
        starsNow.Show(ship.LevelEvolution);
        starsNext.Show(result.newLevelEvolution);
        foreach (var part in ahead) part.SetActive(canGrow);
        // Few ships change their looks.
        var (look, next) = (LookAt(ship.LevelEvolution), LookAt(result.newLevelEvolution));
        shipNext.sprite = PathOf(next);
        shipNext.SceneObject.SetActive(canGrow && next != look);
        (damageNow.text, damageNext.text) = (Writing.Amount((long)ship.Dressed(ship.CurrentAtkPower)), Writing.Amount((long)ship.Dressed(result.newAtkPower)));
        (capNow.text, capNext.text) = ($"{ship.LevelMax}", $"{result.newLevelCap}");
        ShowLearned(result, canGrow ? ship.myInfo.NewGunOf(result.newLevelEvolution) : null);
        costs.Emptied();
        evolveButton.text = Texts.Get(canGrow ? "MountPetDetail/Evolve" : "MountPetDetail/MAX");
        evolveButton.kind = result.status == EvolveMountResult.Status.Successful ? ButtonKind.Primary : ButtonKind.Quiet;
        btnUnlockShardByAds.SceneObject.SetActive(ship.myInfo.CurrentAdsUnlockData.IsSupportGetShardsByAds && (canGrow ? ship.MissingForStar.SoulStones > 0 : ship.NeedsSoulStones));
        btnUnlockShardByAds.text = $"+{ship.myInfo.CurrentAdsUnlockData.NumShardsPerAds}";
        ShowVideosLeft(DataHelper.GetRemainAdsGainShardToday(ship));
        if (!canGrow) return;
        var player = DataManager.Instance.playerData;
        _shipShardProgress.SetIndicatorForShipPartRequirement(ship, player.genericShipPart);
        if (ship.GetCrystalEvolve().item is { quantity: > 0 } shards) costs.Holds(Cost(CurrencyBinder.IconOf(shards.infoId), player.GetStackableItemNum(shards.infoId), shards.quantity).Wide());
        costs.Holds(Cost("gold", player.gold, ship.GoldNeedToEvolve).Wide());

        string LookAt(int stars) => ship.myInfo.GetModelInfo(stars - 1)?.Sprite ?? ship.myInfo.Portrait;
    }

    void ShowVideosLeft(int left)
    {
        btnUnlockShardByAds.kind = left > 0 ? ButtonKind.Secondary : ButtonKind.Quiet;
        (videoNotice.isUsable, moreVideos.Enabled) = (left > 0, left == 0);
        btnUnlockShardByAds.note.SceneObject.Activate();
        if (left > 0) btnUnlockShardByAds.note.text = Texts.Get("Ships/VideosLeft", left);
        else moreVideos.Show(ShipVideos.SecondsToNext);
    }

    /// <summary>The skills and the bonus that wake with the star, and the gun that comes with it. What comes alone has room to say what it does.</summary>
    void ShowLearned(EvolveMountResult result, string? gun)
    {
        var news = new List<(string Icon, string Name, string Text)>();
        if (gun is not null) news.Add((gun, Texts.Get("Ships/NewGun"), ""));
        if (result.listPassiveSkillUnlocked is [{ myInfo: var skill }, ..]) news.Add((skill.icon, skill.myName, skill.description));
        if (result.listBonusEffectUnlocked is [{ myInfo: { } bonus }, ..]) news.Add((bonus.Icon, bonus.Name, bonus.Description));
        learned.Emptied();
        foreach (var (icon, name, text) in news)
            learned.Holds(Icon(icon, 76), news.Count > 1 || text == "" ? Body(name) : Text(Writing.Labelled(name, text), Styles.Small.Wrapped()).Width(DescriptionWidth));
        unlocks.text = news.Count > 0 ? Texts.Get("Ships/Brings") : "";
    }
}
