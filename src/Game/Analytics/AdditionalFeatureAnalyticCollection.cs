namespace Halvane.Game;

/// <summary>Keeps how the player uses those features that have no data of their own.</summary>
public sealed class AdditionalFeatureAnalyticCollection : IFeatureAnalyticStorage
{
    public FeatureAnalyticSerializableData? _monthlyCardFeatureAnalytic, _settingFeatureAnalytic, _leagueFeatureAnalytic;

    public FeatureAnalyticSerializableData Analytics(ScreenID screen, out string name)
    {
        name = screen switch { ScreenID.LeaderboardLeague => "league", ScreenID.Settings => "setting", _ => "monthly_card" };
        return screen switch
        {
            ScreenID.LeaderboardLeague => _leagueFeatureAnalytic ??= new(),
            ScreenID.Settings => _settingFeatureAnalytic ??= new(),
            ScreenID.MonthlyCard => _monthlyCardFeatureAnalytic ??= new(),
            _ => throw new NotImplementedException($"{screen} feature analytic is not handled by AdditionalFeatureCollection"),
        };
    }
}
