namespace Halvane.Game;

/// <summary>A letter in full, with what it brings, before it is claimed.</summary>
public sealed class PopupMailDetail : IPopupController
{
    const int Columns = 4, MaxRewardRows = 3;
    const float CellSide = 176, Gap = 12, LongestMessage = 420;

    public required Label txtMsg, date;
    public required ScrollView message, rewards;
    public required Stack goRwdRect;
    public required Countdown txtTimeExpired;
    public required TextButton claim;

    bool isClaimed;

    public static readonly Template Template = new("Popups/MailDetail", () =>
        Popup("", Wide,
            Column(24,
                Row(0, Text("", Styles.Note).Wide().As(out var date), Timer().As(out var time)),
                Scroll(Text("", Styles.Body.Wrapped()).As(out var text)).As(out var message),
                Scroll(Column(0).As(out var cells)).As(out var rewards),
                Primary(Texts.Get("Mail/Claim")).Letters(50).Height(140).As(out var claim)))
        .As(out var popup)
        .With(new PopupMailDetail { popup = popup, date = date, txtTimeExpired = time, txtMsg = text, message = message, rewards = rewards, goRwdRect = cells, claim = claim }));

    /// <param name="callback">Hears once, when it has closed, whether the player claims it.</param>
    public void Load(MailDetail mail, Action<bool>? callback)
    {
        (popup.title!.text, txtMsg.text) = (mail.Title, mail.Text);
        date.text = mail.mailStartDate == default ? "" : Writing.Moment(DateTimeHelper.Instance.ConvertFromServerToLocal(mail.mailStartDate));
        onClose = () => callback?.Invoke(isClaimed);
        claim.Tapped = () =>
        {
            isClaimed = true;
            Close();
        };
        ShowRewards(mail.reward is { } single ? ContentsOf(single) : mail.MultipleRewards ?? []);
        txtTimeExpired.SceneObject.SetActive(mail.timeLeft > 0);
        if (mail.timeLeft <= 0) return;
        txtTimeExpired.Show(Math.Max(1, (mail.expireIn - DateTimeHelper.Instance.GetTimeNow()).TotalSeconds));
        txtTimeExpired.Ended = Close;
    }

    protected override void OnStart() => message.FitHeight(60, LongestMessage);

    /// <summary>A package of the store is shown as what is in it.</summary>
    static List<WSRewardData> ContentsOf(WSRewardData reward)
    {
        if (reward.item is not { } item || ItemInfo.ProductOf(item) is not { } product) return [reward];
        var contents = product == "" ? [] : PurchaseManager.Instance.GetListCompensatedRewards(product);
        if (contents.Count == 0) Log.Error($"Empty compensated rewards for product {product}");
        return contents;
    }

    void ShowRewards(List<WSRewardData> sent)
    {
        // An older game may get what only newer ones know.
        var all = sent.FindAll(static reward => RewardLook.Of(reward) is { Name: not "" });
        goRwdRect.Holds(RewardGrid(all, Columns, CellSide));
        var rows = Math.Min(MaxRewardRows, (all.Count + Columns - 1) / Columns);
        rewards.SceneObject.SetActive(rows > 0);
        rewards.Height(rows * (CellSide + Gap));
    }
}

public sealed partial class PopupManager
{
    public void CreatePopupMailDetail(MailDetail mail, Action<bool>? callback) =>
        Open<PopupMailDetail>(PopupMailDetail.Template, popup => popup.Load(mail, callback));
}
