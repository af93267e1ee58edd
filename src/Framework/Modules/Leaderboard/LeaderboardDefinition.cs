/*
 * Describes the leaderboard module to the framework and holds the settings its popup is opened
 * with. Create hands out a new LeaderboardModule for play, while ShowAsync shows a stored end
 * result from its JSON alone, with no module instance behind it. LeaderboardSettings is read
 * through two interfaces: the module takes its clock rule from ILeaderboardOptions, and the
 * waiting times go to LeaderboardFetch by way of ILeaderboardFetchOptions.
 */
namespace Halvane.Framework;

/// <summary>How a board looks, and how it is waited for.</summary>
public sealed class LeaderboardSettings : PopupModuleSettings, ILeaderboardOptions, ILeaderboardFetchOptions
{
    /// <summary>
    /// While true, scores count only when Clock.IsTrusted holds, and ended boards wait for it too,
    /// unless the campaign itself is being settled.
    /// </summary>
    public bool RequireTrustedClock { get; init; } = true;

    public string BannerArt { get; init; } = "leaderboard_banner";

    /// <summary>Seconds between two looks at the race while the board is open.</summary>
    public float RefreshSeconds { get; init; } = 60;
    /// <summary>
    /// When false, LeaderboardFetch.Start reports Loaded at once, and the waiting times below go
    /// unused.
    /// </summary>
    public bool IsFakeFetch { get; init; } = true;
    /// <summary>
    /// These defaults come from the shared instance, so settings left alone behave like a
    /// LeaderboardFetch that was given no options.
    /// </summary>
    public float DelayMinSeconds { get; init; } = LeaderboardFetchDefaults.Instance.DelayMinSeconds;
    public float DelayMaxSeconds { get; init; } = LeaderboardFetchDefaults.Instance.DelayMaxSeconds;
    public float SlowChancePercent { get; init; } = LeaderboardFetchDefaults.Instance.SlowChancePercent;
    public float SlowDelayMinSeconds { get; init; } = LeaderboardFetchDefaults.Instance.SlowDelayMinSeconds;
    public float SlowDelayMaxSeconds { get; init; } = LeaderboardFetchDefaults.Instance.SlowDelayMaxSeconds;
    public float TimeoutChancePercent { get; init; } = LeaderboardFetchDefaults.Instance.TimeoutChancePercent;
    public float TimeoutSeconds { get; init; } = LeaderboardFetchDefaults.Instance.TimeoutSeconds;
    public float ShowLoadingAfterSeconds { get; init; } = LeaderboardFetchDefaults.Instance.ShowLoadingAfterSeconds;
}

/// <summary>Boards on which the player races others.</summary>
[ResultCodes(LeaderboardModule.ResultDailySettled, LeaderboardModule.ResultSeasonSettled)]
public sealed class LeaderboardDefinition : ModuleDefinition, IEndResultViewer
{
    public const string ModuleVersion = "3.5.0";
    public const int ConfigSchemaVersion = 3;

    public LeaderboardDefinition() => DefaultSettings = new LeaderboardSettings { MainPopup = LeaderboardView.Page };

    public override string TypeId => LeaderboardModule.TypeId;
    public override string Version => ModuleVersion;
    public override string MinFrameworkVersion => "0.29.0";
    public override int SchemaVersion => ConfigSchemaVersion;
    public override bool IsRepeatable => true;
    public override Type ConfigType => typeof(LeaderboardConfig);
    public override IReadOnlyList<Type> RequiredServices { get; } = [typeof(IUIService), typeof(ILocalizationService), typeof(IRewardMailService), typeof(IPlayerProfileService)];
    /// <summary>
    /// Without IPlayerFieldService no player fields are read, and without IModuleService a board
    /// scored by an item can't lead to where that item is earned.
    /// </summary>
    public override IReadOnlyList<Type> OptionalServices { get; } = [typeof(IInfoPopupService), typeof(IModuleService), typeof(IPlayerFieldService)];

    public override IModuleEvent Create() => new LeaderboardModule();

    /// <summary>
    /// Data that FromJson turns into null shows nothing and gives back a finished task.
    /// </summary>
    public Task ShowAsync(EndResultRecord result, EndResultContext context, CancellationToken cancellation = default) =>
        LeaderboardEndResultState.FromJson(result.Data) is { } end
            ? LeaderboardResults.ShowAsync(end, [], context.CampaignTitleKey, context.Skin, end.IsInMail(context.Services.Find<IRewardMailService>()), canOpenMail: false, cancellation) : Task.CompletedTask;
}
