namespace Halvane.Game;

/// <summary>Explains the season: what its ships and pets gain, and which element beats its enemies.</summary>
public sealed class PopupLeagueElementInfo : IPopupController
{
    public required Label _teamBonusInfo, advice;
    public required Picture own, season, better;

    public static readonly Template Template = new("Popups/LeagueSeason", () =>
        Popup(Texts.Get("Leaderboard/SeasonRules"), Narrow, Column(26,
            Text("", Styles.Body.Centred().Wrapped()).As(out var bonus),
            Row(60,
                Side("Leaderboard/YourShip", out var own),
                Side("Leaderboard/Enemies", out var season),
                Side("Leaderboard/BestAgainst", out var better)).Packed(Engine.Screens.Side.Middle),
            Text("", Styles.Note.Centred().Wrapped()).As(out var advice)))
        .As(out var popup)
        .With(new PopupLeagueElementInfo { popup = popup, _teamBonusInfo = bonus, advice = advice, own = own, season = season, better = better }));

    public static void Open() => PopupManager.Instance.CreatePopupLeagueSeasonInfo(GameInformation.instance.leagueSeasonMetaData);

    /// <summary>The ship that flies against the season's enemies.</summary>
    public static StageElementInfo MatchOf(LeagueSeasonMetaData rules) =>
        new(DataManager.Instance.mountData.currentMountDetail.element, rules.GetCurrentElementBoost(), MathF.Round(StageElementInfo.ELEMENT_ADVANCE_DEFAULT * 100));

    public void Init(LeagueSeasonMetaData rules)
    {
        var boosts = rules.GetBoostData();
        var bonus = boosts.boostAllSame > 0 ? boosts.boostAllSame : boosts.boostShip.LastOrDefault() is { } ship ? boosts.GetBoostDmgShip(ship.shipId) : 0;
        var match = MatchOf(rules);
        _teamBonusInfo.text = Texts.Get("UI/TeamBonusDescription", MathF.Round(bonus * 100));
        (own.sprite, season.sprite, better.sprite) = ($"ui/icons/{match.BaseElement}", $"ui/icons/{match.TargetElement}", $"ui/icons/{match.GetRecommendElement()}");
        advice.text = match.GetElementStatus() switch
        {
            StageElementInfo.ElementStatus.Increase => Texts.Get("UI/AtkElementStronger", match.DamageAdvantage),
            StageElementInfo.ElementStatus.Decrease => Texts.Get("UI/AtkElementWeaker", match.DamageAdvantage),
            _ => "",
        };
    }

    static Stack Side(string name, out Picture element) => Column(6, Icon("fire", 130).As(out element), Text(Texts.Get(name), Styles.Small.Centred()));
}

public sealed partial class PopupManager
{
    public void CreatePopupLeagueSeasonInfo(LeagueSeasonMetaData rules) => Open<PopupLeagueElementInfo>(PopupLeagueElementInfo.Template, popup => popup.Init(rules));
}
