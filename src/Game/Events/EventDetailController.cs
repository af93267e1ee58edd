using System.Globalization;

namespace Halvane.Game;

/// <summary>Tells what an event is about and how long it lasts, and leads to where it can be felt.</summary>
public sealed class EventDetailController : IPopupController
{
    const float CellSide = 176;

    public required Label txtDescription, txtTimes;
    public required Stack guests;
    public required TextButton btnGo;

    Action? go;

    public static readonly Template Template = new("Events/Detail", static () =>
        Popup("", Narrow,
            Column(32,
                Text("", Styles.Body.Centred().Wrapped()).As(out var description),
                Row(16).Packed(Side.Middle).As(out var guests),
                Text("", Styles.Note.Centred().Wrapped()).As(out var times),
                Primary(Texts.Get("UI/GoToShop")).Letters(48).Height(136).Hidden().As(out var go)))
        .As(out var popup)
        .With(new EventDetailController { popup = popup, txtDescription = description, guests = guests, txtTimes = times, btnGo = go }));

    /// <param name="shop">Leads to the shop, if that is where it is felt.</param>
    /// <param name="looks">Who it is about.</param>
    public static void Show(IEventData data, Action onClosed, Action? shop = null, IReadOnlyList<RewardLook>? looks = null) => PopupManager.Instance.Open<EventDetailController>(Template, popup =>
    {
        popup.onClose = () =>
        {
            // Home comes back first.
            onClosed();
            popup.go?.Invoke();
        };
        popup.Fill(data, looks ?? []);
        popup.btnGo.SceneObject.SetActive(shop is not null);
        popup.btnGo.Tapped = () =>
        {
            popup.go = shop;
            popup.Close();
        };
    });

    void Fill(IEventData data, IReadOnlyList<RewardLook> looks)
    {
        popup.title!.text = Texts.Get($"Event/{data.myType}/Name");
        txtDescription.text = data.Description;
        txtTimes.text = Texts.Get("Events/Times", Written(data.LocalTimeToActive), Written(data.LocalTimeToInActive));
        guests.SceneObject.SetActive(looks.Count > 0);
        foreach (var look in looks) guests.Holds(Cell(look.Image, look.Grade, side: CellSide));
    }

    static string Written(DateTime time) => time.ToString("HH:mm dd/MM/yyyy", CultureInfo.InvariantCulture);
}
