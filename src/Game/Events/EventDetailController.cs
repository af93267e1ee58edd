namespace Halvane.Game;

/// <summary>Tells what an event is about and how long it lasts, and leads to where it can be felt.</summary>
public sealed class EventDetailController : IPopupController
{
    const float CellSide = 176, EmblemSide = 160, GuestsWidth = 760, GuestsGap = 16;

    public required Picture emblem, sign;
    public required Label txtDescription, txtTimes, txtBought;
    public required Stack guests, supply;
    public required TextButton btnGo, btnBuy;
    public required Button btnOdds;

    Action? go;

    public static readonly Template Template = new("Events/Detail", static () =>
        Popup("", Narrow,
            Column(32,
                Row(0, Icon("", EmblemSide).Holds(Image("").Size(84).Left(-44).Top(-26).As(out var sign)).As(out var emblem)).Packed(Side.Middle),
                Text("", Styles.Body.Centred().Wrapped()).As(out var description),
                Row(GuestsGap).Packed(Side.Middle).As(out var guests),
                Text("", Styles.Note.Centred().Wrapped()).As(out var times),
                Text("", Styles.Section.Centred().Wrapped()).Hidden().As(out var bought),
                Row(24, Primary("").Letters(44).Height(136).Wide().As(out var buy), PictureButton("ui/icons/info").Size(72).As(out var odds)).Hidden().As(out var supply),
                Secondary(Texts.Get("UI/GoToShop")).Letters(44).Height(124).Hidden().As(out var go)))
        .As(out var popup)
        .With(new EventDetailController
        {
            popup = popup, emblem = emblem, sign = sign, txtDescription = description, guests = guests, txtTimes = times,
            txtBought = bought, supply = supply, btnBuy = buy, btnOdds = odds, btnGo = go,
        }));

    /// <summary>The same for one that is felt in battles.</summary>
    public static void ShowOfBattles(IEventData data, Action onClosed) =>
        Show(data, onClosed, static () => MainMenuScreenController.instance?.GoToScreen(ScreenID.StoryMode), Texts.Get("Home/Adventure"));

    /// <param name="there">Leads to where it is felt.</param>
    /// <param name="label">What that is called; the shop if nothing is said.</param>
    public static void Show(IEventData data, Action onClosed, Action? there = null, string? label = null) => PopupManager.Instance.Open<EventDetailController>(Template, popup =>
    {
        popup.onClose = () =>
        {
            // Home comes back first.
            onClosed();
            popup.go?.Invoke();
        };
        popup.Fill(data);
        popup.btnGo.SceneObject.SetActive(there is not null);
        if (label is not null) popup.btnGo.text = label;
        popup.btnGo.Tapped = () =>
        {
            popup.go = there;
            popup.Close();
        };
    });

    void Fill(IEventData data)
    {
        popup.title!.text = data.Name;
        SeasonLights.Shine(popup, data.seasonTheme);
        emblem.sprite = PathOf(IMetaEvent.All.First(kind => kind.Type == data.myType).Emblem);
        sign.sprite = Seasons.SignOf(data.seasonTheme);
        sign.SceneObject.SetActive(sign.sprite != "");
        txtDescription.text = data.Description;
        txtTimes.text = data.Times;
        RewardLook[] looks = [.. data.Looks];
        foreach (var look in looks) guests.Holds(RewardCell(Math.Min(CellSide, GuestsWidth / looks.Length - GuestsGap)).Show(look));
        guests.SceneObject.SetActive(looks.Length > 0);
        if (data is not MetaEventGuestsData tour) return;
        PriceButton(btnBuy).Shows(tour.OpenSupply).Button.Tapped = () => Buy(tour);
        btnOdds.Tapped = () => PopupManager.Instance.CreatePopupGachaDropRateInfo(tour.Supply.Id);
        ShowSupply(tour);
    }

    void ShowSupply(MetaEventGuestsData tour)
    {
        var isLeft = tour.bought < MetaEventGuestsData.MostSupplies;
        supply.SceneObject.SetActive(isLeft);
        btnBuy.text = GameInformation.instance.ListItem.GetItemInfo(tour.Supply.Id)?.myName ?? "";
        txtBought.SceneObject.Activate();
        txtBought.text = !isLeft ? Texts.Get("Error/709")
            : $"{Texts.Get("UI/Limit", $"{tour.bought}/{MetaEventGuestsData.MostSupplies}")}\n{PromisesOf(tour.Supply.Id)}".TrimEnd();
    }

    /// <summary>The event sells fewer than the rarest needs, so it is good to know that they are counted for good.</summary>
    static string PromisesOf(ItemInfo.ItemID supply) =>
        DataManager.Instance.shopData.PromisesOf(supply, between: "\n") is { Length: > 0 } promises ? $"{promises}\n<size=70%>{Texts.Get("Events/Guests_CountsOn")}</size>" : "";

    void Buy(MetaEventGuestsData tour)
    {
        if (PanelEggOpener.Current.IsShowing) return;
        if (!tour.IsEventRunning) PopupManager.Instance.CreateNewPopupDialogAsync(PopupDialogInfoBuilder
            .Error("PopupDialog_ExpiredEventBuyEgg", Texts.Get("Error/EventExpired"))
            .WithButtonLeft(Constant.kOk, EButtonAssetType.Blue, Close)
            .Build());
        else tour.OpenSupply().Sell(received => RewardReveal.Open(PanelEggOpener.PictureOf(tour.Supply.Id), received, () =>
        {
            if (!IsDestroyed) ShowSupply(tour);
        }));
    }
}
