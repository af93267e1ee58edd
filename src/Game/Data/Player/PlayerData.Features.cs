/*
 * Hands out the profile's record and the name for the login or the pass, creating the record on
 * first request; another screen throws, so extend the name and the switch together.
 */
namespace Halvane.Game;

// How often the player signs in and looks at the pass.
public sealed partial class PlayerData : IFeatureAnalyticStorage
{
    public FeatureAnalyticSerializableData Analytics(ScreenID screen, out string name)
    {
        name = screen == ScreenID.BattlePass ? "season_pass" : "login";
        return screen switch
        {
            ScreenID.BattlePass => _seasonPassFeatureAnalytic ??= new(),
            ScreenID.AccountLogin => _loginFeatureAnalytic ??= new(),
            _ => throw new ArgumentException($"The player's profile knows nothing of the feature {screen}"),
        };
    }
}
