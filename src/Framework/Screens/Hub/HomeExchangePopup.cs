namespace Halvane.Framework;

/// <summary>Asks how many times something is to be exchanged.</summary>
public sealed class HomeExchangePopup : ScreenPart
{
    public static readonly Template Small = new("Campaigns/HomeExchange", static () =>
        Popup("", Ui.Narrow,
            Row(18).Packed(Side.Middle).Height(190).As(out var rewards),
            Row(46, Quiet("−").Size(96, 84).As(out var minus),
                Column(-6, Slider(1).As(out var slider), Row(0, Note("1"), Push(), Note("").As(out var most))).Wide(),
                Quiet("+").Size(96, 84).As(out var plus)).Padded(0, 18, 0, 26),
            Primary("").As(out var confirm)).As(out var popup)
        .With(new HomeExchangePopup { popup = popup, rewards = rewards, slider = slider, most = most, minus = minus, plus = plus, confirm = confirm }));

    public required Popup popup;
    public required Stack rewards;
    public required Slider slider;

    /// <summary>At the slider's far end.</summary>
    public required Label most;
    public required TextButton minus, plus, confirm;

    HomeRow row = null!;
    string? skin;

    public int Count { get; private set; }

    public static Popup Open(HomeRow row, string? skin, Action<int> confirmed)
    {
        var asked = Popups.Open(Small).SceneObject.Need<HomeExchangePopup>();
        (asked.row, asked.skin) = (row, skin);
        asked.popup.title!.text = string.IsNullOrEmpty(row.PopupTitle) ? row.Title : row.PopupTitle;
        asked.slider.Changed = part => asked.Set(1 + (int)MathF.Round(part * (asked.Most - 1)));
        asked.minus.Tapped = () => asked.Set(asked.Count - 1);
        asked.plus.Tapped = () => asked.Set(asked.Count + 1);
        asked.confirm.Tapped = () =>
        {
            asked.popup.Close();
            confirmed(asked.Count);
        };
        asked.most.text = UIText.Number(asked.Most);
        asked.Set(row.Ready);
        return asked.popup;
    }

    int Most => Math.Max(1, row.Ready);

    void Set(int count)
    {
        count = Math.Clamp(count, 1, Most);
        // The knob stands on whole numbers only.
        slider.value = Most == 1 ? 1 : (count - 1f) / (Most - 1);
        if (count == Count) return;
        Count = count;
        (minus.interactable, plus.interactable) = (count > 1, count < Most);
        confirm.text = UIText.Format("zovozivav.hub.exchange_count", "Collect x{0}", count);
        rewards.Emptied().Holds(ItemCells(row.Rewards.Select(line => line with { Amount = line.Amount * count }), skin, 170));
    }
}
