using Costume = Halvane.Game.ThreadOfFateSkinData.SkinFragmentData;
using static Halvane.Game.ThreadOfFateTabNavigationType;

namespace Halvane.Game;

/// <summary>Names a costume and counts its pieces. It tells where there are more of them, and leads to the wardrobe once all are there.</summary>
public sealed class ThreadOfFateProgressView : ScreenPart
{
    const float FadeSeconds = 0.25f;

    public required Label _textSkinName, _textSkinProgression, note;
    public required TextButton _buttonCostume;
    public required CanvasGroup _canvasGroup;

    /// <summary>Leads to another tab of the event.</summary>
    public Action<ThreadOfFateTabNavigationType>? Going;

    Costume costume = null!;

    public static ThreadOfFateProgressView Make() =>
        Pane(
            Column(0, new Picture { sprite = "ui/parts/pill", color = Palette.Glass },
                Text("", Styles.OnSky(38).Centred()).As(out var name),
                Text("", Styles.OnSky(34).Centred() with { Color = Palette.Timer }).As(out var count)).Packed(Side.Middle).Padded(40, 6, 40, 6).Across(150, 150).Bottom(554).Height(104),
            Primary("").Letters(46).Size(520, 156).Right(40).Bottom(322).As(out var go),
            Text("", Styles.Body.Centred().Wrapped() with { Size = 30 }).Width(520).Height(80).Right(40).Bottom(232).As(out var note)).Fill()
        .With(new CanvasGroup()).As(out var group)
        .With(new ThreadOfFateProgressView { _textSkinName = name, _textSkinProgression = count, note = note, _buttonCostume = go, _canvasGroup = group });

    /// <summary>Fills it; it is seen once it is shown.</summary>
    public void Init(Costume shown)
    {
        costume = shown;
        _canvasGroup.alpha = 0;
        var isWhole = costume.IsSeenWhole;
        _textSkinName.text = Writing.Titled(costume.Ship!.MountName, costume.Look!.SkinTitle);
        _textSkinProgression.text = isWhole ? Texts.Get("Events/ThreadOfFate_Level", $"{Math.Max(1, costume.Level)} / {MountRadevavoDkinData.MaxLevel}")
            : $"{costume.AnimatedFragments} / {ThreadOfFateSkinData.MaxSkinFragmentCount}";
        // Whoever lacks the ship has nobody to put it on, and is led to it.
        var waits = isWhole && !DataManager.Instance.mountData.HasSummoned(costume.SkinMountType);
        _buttonCostume.text = Texts.Get(waits ? "Home/Ships" : isWhole ? "Costume/Show" : "Events/ThreadOfFate_FindPieces");
        _buttonCostume.Tapped = waits ? GoToShip : isWhole ? OnCostumeButtonClicked : OnInfoButtonClicked;
        note.text = waits ? Texts.Get("Events/ThreadOfFate_CostumeFor", costume.Ship.MountName) : costume.IsHighest ? Texts.Get("Events/ThreadOfFate_Highest", costume.Spare)
            : Texts.Get(isWhole ? "Events/ThreadOfFate_NextLevel" : "Events/ThreadOfFate_HowTo_4");
    }

    public Tween TaskShow() => _canvasGroup.FadeTo(1, FadeSeconds).InRealTime();

    public Tween TaskHide() => _canvasGroup.FadeTo(0, FadeSeconds).InRealTime();

    /// <summary>Tells where the season has more pieces of this costume.</summary>
    public void OnInfoButtonClicked()
    {
        var (season, piece) = (ThreadOfFateSeason.Current, costume.SkinItem);
        var chapters = season.Tree.Where(chapter => chapter._rows.Any(row => row.Nodes.Any(node => node._rewards.Any(IsPiece)))).Select(static chapter => chapter._chapter + 1);
        var draws = season.Gacha.Where(draw => ThreadOfFateGachaData.GachaPool[(int)draw.Rarity].Rewards.Any(reward => reward.ItemId == piece)
            || ThreadOfFateGachaData.GachaBonusPool[(int)draw.Rarity].GroupRewards.Any(tin => tin.Rewards.Any(reward => reward.ItemId == piece)));
        // What the golden thread brings nobody gets who can't save up for it any more.
        var levels = season.Pass.AllLevels.Index().Where(level => IsPiece(level.Item.FreeReward) || IsPiece(level.Item.PremiumReward) && !ThreadOfFateEventPassPurchaseDetail.IsTooLate).Select(static level => level.Index + 1);
        var dialog = new PopupDialogInfoBuilder().WithTitle(Constant.kNotice, ETitlePanelAssetType.Blue).WithMessage(Texts.Get("Events/ThreadOfFate_Mirror"));
        Offer("missions", "Mission", chapters.Select(static chapter => $"{chapter}"), ThreadOfFateTabNavigationType.Mission);
        Offer(ThreadOfFateHelper.Art("tab-spin"), "Spin", draws.Select(static draw => Texts.Get(draw.Rarity == GachaInThreadOfFateRarity.Legend ? "UI/Legendary" : $"UI/{draw.Rarity}")), Gacha);
        Offer(ThreadOfFateHelper.Art("golden-thread"), "Pass", levels.Select(static level => $"{level}"), Pass);
        PopupManager.Instance.CreateNewPopupDialogAsync(dialog.Build());

        bool IsPiece(WSRewardSerializeData? reward) => reward?.ItemID == piece;

        void Offer(string icon, string source, IEnumerable<string> places, ThreadOfFateTabNavigationType tab)
        {
            string[] all = [.. places];
            if (all.Length > 0) dialog.WithNavigator(icon, Texts.Count($"Events/ThreadOfFate_Piece_{source}", all.Length, Writing.List(all)), () => Going?.Invoke(tab));
        }
    }

    void GoToShip() => MainMenuScreenController.instance?.GoToScreen(ScreenID.PellitDetail, _params: [Battle.GameSetting.GamePlayMode.None, costume.SkinMountType]);

    void OnCostumeButtonClicked() => MainMenuScreenController.instance?.GoToScreen(ScreenID.MountViewMode, _params: [costume.SkinMountType, costume.SkinId]);
}
