namespace Halvane.Game;

/// <summary>The screens that make room for an ad banner.</summary>
public enum AdBannerScreen { None, BattleMap }

/// <summary>A screen has a new height, now that a banner has come or gone.</summary>
public sealed class EventAdBannerResized(AdBannerScreen screen) : BaseScriptableObjectEvent
{
    public override void PostEvent() => MessageBroker.Default.Publish(new MsgOnAdBannerResized(screen));
}

public readonly record struct MsgOnAdBannerResized(AdBannerScreen BannerScreenId);
