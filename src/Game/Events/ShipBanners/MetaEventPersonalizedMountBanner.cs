namespace Halvane.Game;

/// <summary>An old acquaintance: one of the player's own ships that can still grow is favoured.</summary>
public sealed class MetaEventPersonalizedMountBanner : MetaEventMountBanner
{
    public static new readonly MetaEvent<MetaEventPersonalizedMountBanner> Event =
        new(Type.MetaEvent_PersonalizedMountBanner, RemoteConfigKey.kValueMetaEventPersonalizedMountBanner, static hub => ref hub._metaEventPersonalizedMountBannerData)
        {
            isOffer = true, icon = "events/ship-banners/acquaintance",
            isOpen = static banner => banner.CanShow,
            iconOf = static banner => banner.Portrait, slogan = static () => Event!.Current?.Slogan ?? "",
            show = static (banner, _, onClosed) => EventDetailController.Show(banner, onClosed, static () => MainMenuScreenController.instance?.GoToScreen(ScreenID.ShopPersonalizedMountBanner)),
            announced = static () => EventRuns.EachMoon("old-acquaintance", Tell(IMountInfo.MountType.None), EventDays.Whole, week: 4),
        };

    /// <summary>The ship that was chosen for this player; it stays until the event is over.</summary>
    public IMountInfo.MountType _currentFeatureMount;

    static SOPersonalizedMountGacha Rules => GameInformation.instance.PersonalizedMountGacha;

    static MountData Hangar => DataManager.Instance.mountData;

    public override IMountInfo.MountType FeatureMountType => _currentFeatureMount;

    public override int FeatureLevelEvolution => FeaturedShip?.myInfo.basicLevelEvolution ?? 0;

    public override bool CanShow => Rules.IsUnlocked(DataManager.Instance.storyModeData) && base.CanShow;

    /// <summary>An acquaintance is always one's own.</summary>
    protected override string TextKey => $"Event/{myType}/Text";

    protected override (string Stream, MetaEvent04BonusType Points) Kind => (RandomProvider.PersonalizedMountBanner, MetaEvent04BonusType.PersonalizedRateUpMount);

    public override Task TaskValidateDataOnActive()
    {
        ChooseShip();
        return Task.CompletedTask;
    }

    /// <summary>The first ship that qualifies may come when the event has long begun.</summary>
    public static void LookForShip()
    {
        if (Event.Current is { IsEventRunning: true } banner) banner.ChooseShip();
    }

    /// <summary>Whoever has none that can still grow isn't bothered.</summary>
    void ChooseShip()
    {
        if (_currentFeatureMount == IMountInfo.MountType.None && Rules.GetListQualifiedMounts(Hangar) is [var first, ..])
        {
            _currentFeatureMount = first;
            MetaEventHubStorage.ExecuteSave();
        }
    }

    /// <summary>The next time it is another one's turn.</summary>
    public override Task TaskValidateDataOnInActive()
    {
        if (_currentFeatureMount != IMountInfo.MountType.None)
        {
            (Hangar.LastPersonalizedMount, Hangar.LastTimePersonalizedMountUpdated) = (_currentFeatureMount, timeToInActive);
            DataManager.ExecuteSave();
        }
        return Task.CompletedTask;
    }
}
