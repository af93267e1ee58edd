namespace Halvane.Game;

/// <summary>Something that the player can do for a reward: what, how far he has come, what it pays, and the way there or the reward.</summary>
public sealed class TaskRow : ScreenPart
{
    public const float Height = 196;

    const int MostRewards = 2;
    const float TakenSeconds = 0.6f, PaidAlpha = 0.5f;

    bool canBeClaimed;

    public required Label title, description;
    public required Bar progress;
    public required TaskReward[] rewards;
    public required CanvasGroup pay;
    public required TextButton button;
    public required Picture tick;

    public static TaskRow Make() =>
        Row(20, new Picture { sprite = "ui/parts/row" },
            Column(8,
                Text("", Styles.Section).As(out var title),
                Text("", Styles.Note.Wrapped() with { Size = 28 }).As(out var description),
                Bar(0, 1, BarKind.Green).As(out var progress)).Wide(),
            Column(8,
                Row(18, Many(MostRewards, TaskReward.Make, out var rewards)).Packed(Side.Middle).Height(54).With(new CanvasGroup()).As(out var pay),
                Secondary("").Height(84).As(out var button),
                Row(0, Tick(72).As(out var tick)).Packed(Side.Middle)).Width(260))
        .Padded(30, 14, 24, 21)
        .With(new TaskRow { title = title, description = description, progress = progress, rewards = rewards, pay = pay, button = button, tick = tick });

    public void Show(string name, string text, (int Done, int Needed) steps, IReadOnlyList<MissionRewardInfo> pays)
    {
        (title.text, description.text) = (name, text);
        progress.Show(steps.Done, steps.Needed);
        foreach (var (cell, reward) in rewards.Showing(pays)) cell.Show(reward);
    }

    /// <summary>Offers the way there, or the reward; one that was taken has a tick.</summary>
    /// <param name="way">What leads there; null where there is nowhere to go.</param>
    /// <param name="closed">What keeps the player from going there yet: then a padlock shows it, and a tap says why.</param>
    public void Offer(bool isCompleted, bool isClaimed, string? way, Action tapped, string? closed = null)
    {
        if (isCompleted) closed = null;
        canBeClaimed = isCompleted;
        Mark(isClaimed);
        if (!isCompleted && way is null) button.SceneObject.Deactivate();
        (button.kind, button.text) = isCompleted ? (ButtonKind.Claim, Texts.Get("Season/Claim")) : (ButtonKind.Secondary, way ?? "");
        (button.Tapped, button.interactable, button.why) = (tapped, closed is null, closed);
        if (closed is not null) button.Icon("lock");
        else button.icon.SceneObject.Deactivate();
    }

    /// <summary>
    /// It has paid. Only then it makes room for others: a second tap that came too soon would lead away from here.
    /// </summary>
    public void Take(Action then)
    {
        Mark(isClaimed: true);
        tick.Transform.ScaleTo(1.2f, 0.12f).Ease(Ease.OutQuad).Cycles(2, CycleMode.Yoyo).InRealTime();
        After(TakenSeconds, then);
    }

    protected override void OnEnable() => Shine();

    /// <summary>The bar of one that has a reward waiting catches the eye.</summary>
    void Shine() => HighlighterManager.StartSetVisible(progress, canBeClaimed);

    void Mark(bool isClaimed)
    {
        canBeClaimed &= !isClaimed;
        Shine();
        button.SceneObject.SetActive(!isClaimed);
        tick.SceneObject.SetActive(isClaimed);
        pay.alpha = isClaimed ? PaidAlpha : 1;
    }
}

/// <summary>One thing that a task pays, and how much of it. A tap tells what it is.</summary>
public sealed class TaskReward : ScreenPart
{
    public required Picture icon;
    public required Label amount;
    public required Button button;

    public static TaskReward Make() =>
        Row(6, Icon("gold", 54).As(out var icon), Body("").As(out var amount)).With(new Button()).As(out var button)
        .With(new TaskReward { icon = icon, amount = amount, button = button });

    public void Show(MissionRewardInfo reward)
    {
        icon.sprite = reward.rewardItem is { } item ? GameInformation.instance.ListItem.GetItemInfo(item)?.icon ?? "" : "";
        amount.text = Writing.Amount(reward.numberOfRewardItem);
        button.Tapped = () => PopupManager.Instance.CreatePopupInfoAutoPosition(button.Rect, reward.AsRewardData?.item);
    }
}
