namespace Halvane.Game.Debug.Workshop;

/// <summary>The blind box for somebody with a purse full of tickets: <c>--date 2027-01-06</c>, or another day on which it is there.</summary>
public sealed class BlindBoxShow : Component
{
    public static readonly Template Template = new("Workshop/BlindBox", static () => new SceneObject { new BlindBoxShow() });

    protected override void OnStart() => QuickStart.Advance(40, static () => Background.Start(async () =>
    {
        await DataManager.Instance.TaskInitEventData();
        Rewards.Give([new(ItemInfo.ItemID.EventBlindBoxTicket, 60)], "the workshop");
        if (MetaEvent_BlindBoxData.Event.Current is { } box) BlindBoxEventPanel.Show(box, static () => { });
        else Toasts.Say(Texts.Get("Events/Closed"));
    }));
}
