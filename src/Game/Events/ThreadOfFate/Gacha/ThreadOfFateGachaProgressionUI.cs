using Kind = Halvane.Game.GachaInThreadOfFateRarity;

namespace Halvane.Game;

/// <summary>How many draws of a kind the player has made, and the tins that so many of them fill.</summary>
public sealed class ThreadOfFateGachaProgressionUI : ScreenPart
{
    const float CountSeconds = 0.4f, TinSide = 96;

    public required Label _txtSpin;
    public required Bar _imgLoading;
    public required Pane _rootCheckPoint;

    /// <summary>A tin was emptied.</summary>
    public Action? Claimed;

    Kind _rarity;

    static ThreadOfFateGachaData Data => ThreadOfFateStorage.Instance.Data._threadOfFateGachaData;

    ThreadOfFateGachaBonusPoolRewardGroup[] Groups => ThreadOfFateGachaData.GachaBonusPool[(int)_rarity].GroupRewards;

    ThreadOfFateGachaProgressData? Progress => Data.GetThreadOfFateGachaProgressData(_rarity);

    float Part => Groups is [.., var last] ? (float)(Progress?.TimesSpin ?? 0) / last.RequiredSpin : 0;

    public static ThreadOfFateGachaProgressionUI Make() =>
        Pane(
            new Picture { sprite = "ui/parts/panel" }, new TouchArea(),
            Column(-4,
                Text("", Styles.Heading.Centred()).As(out var spins),
                Text(Texts.Get("Events/ThreadOfFate_BonusTrack"), Styles.Note.Centred() with { Size = 24 })).Left(16).Top(58).Width(104),
            Bar().Across(124, 64).Top(94).Height(40).As(out var bar),
            Pane().Across(124, 64).Down().As(out var tins))
        .With(new ThreadOfFateGachaProgressionUI { _txtSpin = spins, _imgLoading = bar, _rootCheckPoint = tins });

    public void Show(Kind rarity)
    {
        _rarity = rarity;
        _txtSpin.text = $"{Progress?.TimesSpin ?? 0}";
        _imgLoading.amount = Part;
        _rootCheckPoint.Emptied();
        var length = _rootCheckPoint.Rect.Size.X;
        foreach (var (place, group) in Groups.Index())
        {
            var isLast = place == Groups.Length - 1;
            var tin = ThreadOfFateGachaCheckpointUI.Make(group, isLast ? TinSide * 1.25f : TinSide, isLast);
            _rootCheckPoint.Holds(tin.Centre(length * ((float)group.RequiredSpin / Groups[^1].RequiredSpin - 0.5f)).Top(18));
            tin.Refresh(Progress?.ProgressionCheckPoints.Find(mark => mark.RewardCheckPoint == group.RequiredSpin), Claim);
        }
    }

    /// <summary>The bar follows the draws that were made just now.</summary>
    public void CountUp()
    {
        _txtSpin.text = $"{Progress?.TimesSpin ?? 0}";
        this.Count(_imgLoading.amount, Part, CountSeconds, amount => _imgLoading.amount = amount).InRealTime();
    }

    void Claim(ThreadOfFateGachaProgressionCheckPoint mark)
    {
        if (Data.Claim(mark) is not { Count: > 0 } given) return;
        PopupManager.Instance.CreateSplitPopupMultiRewardAsync(given).Forget();
        Claimed?.Invoke();
    }
}
