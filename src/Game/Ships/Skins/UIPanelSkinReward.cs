using Halvane.Game.Battle;

namespace Halvane.Game;

/// <summary>Shows a pilot in the clothes that the player has just won, in a mirror whose bulbs come on.</summary>
public sealed class UIPanelSkinReward : ScreenPart
{
    const float CardHeight = 522, ButtonsHeight = 268, FadeSeconds = 0.3f, TitleSeconds = 0.4f;

    public required Picture sky, ribbon;
    public required CanvasGroup group;
    public required Puppet mirror, pilot;
    public required Confetti sparks;
    public required Stack stats;
    public required Pane tags;
    public required Label skinName, description, text;
    public required TextButton costume, collect;

    readonly TaskCompletionSource closed = new();
    MountDetail ship = null!;
    MountRadevavoDkinInfo look = null!;

    public static readonly Template Template = new("Ships/CostumeWon", () =>
        Pane(
            new TouchArea(),
            Backdrop("ui/scenes/dawn").As(out var backdrop),
            Make(new Puppet { zoom = 0.94f }).Size(900).Centre().Bottom(ButtonsHeight + CardHeight - 4).As(out var mirror),
            Make(new Puppet { zoom = 1.34f }).Size(697, 831).Centre().Bottom(ButtonsHeight + CardHeight - 26).As(out var pilot),
            Pane().Size(0).Centre().Top(560).With(new Confetti()).As(out var sparks),
            Panel(10,
                Text("", Styles.Heading.Centred() with { Size = 54 }).As(out var name),
                Text("", Styles.Body.Centred()).As(out var description),
                Text("", Styles.Note.Centred().Wrapped()).Height(84).As(out var text),
                Column(8).As(out var stats),
                Text(Texts.Get("Costume/Copies"), Styles.Note.Centred())).Padded(48, 60, 48, 36).Across(60, 60).Bottom(ButtonsHeight).Height(CardHeight).Holds(
                Pane().Free().Across().Top(0).Height(0).As(out var tags)),
            Ribbon(Texts.Get("Costume/Won"), 720, 56).Top(76).As(out var ribbon),
            Row(24, Secondary(Texts.Get("Costume/Show")).Letters(42).Size(380, 150).As(out var costume),
                Primary(Texts.Get("Costume/Collect")).Letters(54).Height(150).Wide().As(out var collect)).Across(60, 60).Bottom(56)).Fill()
        .With(new CanvasGroup()).As(out var group)
        .With(new UIPanelSkinReward
        {
            group = group, sky = backdrop.SceneObject.Need<Picture>(), ribbon = ribbon, mirror = mirror, pilot = pilot, sparks = sparks, stats = stats, tags = tags,
            skinName = name, description = description, text = text, costume = costume, collect = collect,
        }));

    /// <summary>Ends when the player has closed it.</summary>
    /// <param name="needCostumeButton">Offers to go and put it on.</param>
    public static Task TaskShowPanel(MountDetail ship, MountRadevavoDkinInfo look, bool needCostumeButton = true)
    {
        var made = Template.Build();
        Screens.Current.On(Layer.Popup).Add(made);
        var panel = made.Need<UIPanelSkinReward>();
        panel.Init(ship, look, needCostumeButton);
        return panel.closed.Task;
    }

    void Init(MountDetail owner, MountRadevavoDkinInfo won, bool needCostumeButton)
    {
        (ship, look) = (owner, won);
        var level = owner.GetRadevavoDkinData(won.SkinId)?.Level ?? 1;
        Portraits.ChangeSky(sky, owner.element);
        pilot.Show(new Figure(won.Pilot));
        skinName.text = won.SkinTitle;
        description.text = Texts.Get("MountPetDetail/NoticeVazarudaCostume", owner.myInfo.MountName);
        text.text = won.Text;
        tags.Holds(Pill(Palette.DarkOf(won.Frame), 72, Text(MountRadevavoDkinLocalization.LocalizedString(won.SkinTier), Styles.Section with { Color = Color.White }))
            .Padded(40, 0, 40, 0).Centre().Top(-36));
        // A further copy says how good it is by now.
        tags.Holds(Pill(Palette.Tick, 60, Text(level == 1 ? Texts.Get("Costume/New") : Texts.Get("MountPetDetail/LevelSkill", level), Styles.Body with { Color = Color.White }))
            .Padded(24, 0, 24, 0).Right(36).Top(-30));
        stats.Holds(UIPanelSkinViewModeSkinSelector.StatsOf(won, level));
        costume.SceneObject.SetActive(needCostumeButton);
        costume.interactable = owner.hasSummoned;
        costume.Tapped = costume.Refused = OnOpenCostumePanel;
        collect.Tapped = Close;
        Screens.Current.Back.Ask(this, Close);
        Appear();
    }

    void Appear()
    {
        Sounds.Play("rewards/reveal-epic");
        var frame = new Figure("ui/pictures/mirror");
        mirror.Show(frame);
        var bulbs = frame["bulbs"].Need<Limb>();
        bulbs.Tint = Color.Clear;
        bulbs.TintTo(Color.White, FadeSeconds).Delay(TitleSeconds).InRealTime();
        group.alpha = 0;
        group.FadeTo(1, FadeSeconds).Ease(Ease.OutCubic).InRealTime();
        pilot.Rect.ComeFrom(new(0, -240), TitleSeconds, FadeSeconds / 2).Ease(Ease.OutBack);
        ribbon.Transform.LocalScale = default;
        ribbon.Transform.ScaleTo(1, TitleSeconds).Ease(Ease.OutBack).Delay(FadeSeconds).InRealTime().Then(sparks.Throw);
    }

    /// <summary>Leads to the wardrobe, or first to the ship that the pilot still lacks.</summary>
    void OnOpenCostumePanel()
    {
        if (ship.hasSummoned) GoTo(ScreenID.MountViewMode, ship.mountType, look.SkinId);
        else PopupManager.Instance.CreateNewPopupDialogAsync(new PopupDialogInfoBuilder()
            .WithPressBackKeyId("PopupDialog_WarningCostume")
            .WithTitle(Texts.Get("ShipDungeonV2/TitleAttention"), ETitlePanelAssetType.Red)
            .WithMessage(Texts.Get("MountPetDetail/WarningCostumeForNotOwnedVazaruda", ship.myInfo.MountName))
            .WithButtonLeft(Constant.kCancel, EButtonAssetType.DarkBlue, null)
            .WithButtonRight(Texts.Get("UI/Go"), EButtonAssetType.Yellow, () => GoTo(ScreenID.PellitDetail, Battle.GameSetting.GamePlayMode.None, ship.mountType))
            .Build());
    }

    void GoTo(ScreenID screen, params object[] way)
    {
        Close();
        MainMenuScreenController.instance?.GoToScreen(screen, _params: way);
    }

    void Close()
    {
        if (IsDestroyed) return;
        SceneObject.Destroy();
        closed.TrySetResult();
    }

    // Another scene may take it away before the player does.
    protected override void OnDestroy() => closed.TrySetResult();
}
