namespace Halvane.Game;

/// <summary>The sign of a video on a button that one pays for. Who need not watch any more sees that.</summary>
public sealed class UIWatchAdLabel : ScreenPart
{
    TextButton Button => field ??= SceneObject.Need<TextButton>();

    protected override void OnCreate() => MessageBroker.Default.Subscribe<MsgRefreshFreeAd>(this, _ => Refresh());

    protected override void OnEnable() => Refresh();

    void Refresh() => Button.icon.sprite = PathOf(PriceLooks.VideoIcon);
}
