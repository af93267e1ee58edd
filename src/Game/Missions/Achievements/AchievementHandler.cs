using static Halvane.Game.Constant;

namespace Halvane.Game;

/// <summary>The platform's own list of achievements, which its friends see.</summary>
public interface IAchievement
{
    Task<bool> Authenticate();

    /// <param name="progress">In per cent; 100 earns it.</param>
    Task<bool> ReportAchievementProgress(string id, float progress);
}

/// <summary>
/// Tells the platform what the player has achieved. What it missed, because nobody was signed in or the network was away, it
/// hears at the next start. These achievements pay nothing in the game.
/// </summary>
public sealed class AchievementHandler
{
    const float DelayNextAuthenticate = 30;

    static readonly (int Takes, string Id)[]
        PeaceKeeper = [(KillMonster1, kAchievementKillMonster1), (KillMonster2, kAchievementKillMonster2), (KillMonster3, kAchievementKillMonster3)],
        WinStage =
        [
            (MapLevelFirstBlood + 1, kAchievementFirstBlood), (MapLevelFirstBlood + 1, kAchievementCompleteFirstTutorial),
            (MapLevelWinStage1 + 1, kAchievementWinStage1), (MapLevelWinStage2 + 1, kAchievementWinStage2), (MapLevelWinStage3 + 1, kAchievementWinStage3),
            (MapLevelWinStage4 + 1, kAchievementWinStage4), (MapLevelWinStage5 + 1, kAchievementWinStage5),
        ],
        Stars =
        [
            (CollectStar1, kAchievementCollectStar1), (CollectStar2, kAchievementCollectStar2), (CollectStar3, kAchievementCollectStar3),
            (CollectStar4, kAchievementCollectStar4), (CollectStar5, kAchievementCollectStar5),
        ],
        Pets = [(UnlockPet1, kAchievementUnlockPet1), (UnlockPet2, kAchievementUnlockPet2), (UnlockPet3, kAchievementUnlockPet3)],
        Ships = [(OwnRadevavod1, kAchievementOwnRadevavod1), (OwnRadevavod2, kAchievementOwnRadevavod2), (OwnRadevavod3, kAchievementOwnRadevavod3)],
        Skill = [(SpecialSkill1, kAchievementSpecialSkill1), (SpecialSkill2, kAchievementSpecialSkill2)],
        Challenger = [(Challenger1, kAchievementChallenger1), (Challenger2, kAchievementChallenger2), (Challenger3, kAchievementChallenger3)],
        Favorite = [(TotalCompleteStage, kAchievementFavoriteRadevavod)];

    /// <summary>How far the platform knows the player to be with each.</summary>
    readonly Dictionary<string, float> told = [];

    bool _isAuthenticated, _isAuthenticating;

    public static AchievementHandler Instance => World.Current.Lasting<AchievementHandler>();

    /// <summary>There is none on some systems.</summary>
    public IAchievement? Platform { get; set { field = value; Authenticating().Forget(); } }

    static DataManager Player => DataManager.Instance;

    public bool IsCompletedAchievement(string id) => told.GetValueOrDefault(id) >= 100;

    public void EarnAchievement(string id) => ReportAchievementProgress(id, 100);

    public void ReportAchievementProgress(string id, float progress) => Report(id, progress).Forget();

    public void ReportAchievementPeaceKeeper() => Report(PeaceKeeper, Player.totalMonsterKilled);

    /// <param name="map">The one that was won, from 0.</param>
    public void ReportAchievementWinStage(int map) => Report(WinStage, map + 1);

    public void ReportAchievementCollectStar() => Report(Stars, AchievementData.TotalStars);

    public void ReportAchievementUnlockPet() => Report(Pets, Player.mosslingdexData.myMosslingdex?.Count ?? 0);

    public void ReportAchievementUnlockRadevavod() => Report(Ships, Player.mountData.TotalShipUnlocked);

    public void ReportSpecialSkill(int popped) => Report(Skill, popped);

    public void ReportLeagueScore(int score) => Report(Challenger, score);

    public void ReportFavoriteShip() => Report(Favorite, Player.storyModeData.radevavodCompleteStageData?.GetMaxStageRadevavodComplete() ?? 0);

    /// <summary>Tells all that the player's data show.</summary>
    public void EarnAchievementsForRestoreCase()
    {
        if (Platform is null || !DataManager.IsInited) return;
        if (Player.mountData.IsEvolveRadevavodBefore) EarnAchievement(kAchievementFirstTimeEvolveRadevavod);
        if (Player.mountData.HasRadevavodEquipItem) EarnAchievement(kAchievementFirstTimeEquipItem);
        if (Player.storyModeData.currentMap >= 2) EarnAchievement(kAchievementFirstTimeEquipPet);
        ReportAchievementPeaceKeeper();
        ReportAchievementWinStage(Player.storyModeData.currentMap - 1);
        ReportAchievementCollectStar();
        ReportAchievementUnlockPet();
        ReportAchievementUnlockRadevavod();
        ReportFavoriteShip();
    }

    /// <summary>Earns the steps that were reached, and tells how far it is to the next.</summary>
    void Report((int Takes, string Id)[] steps, int value)
    {
        if (value <= 0) return;
        foreach (var (takes, id) in steps)
        {
            ReportAchievementProgress(id, Math.Min(100, 100f * value / takes));
            if (value < takes) return;
        }
    }

    async Task Report(string id, float progress)
    {
        if (Battle.GameSetting.IsTrial || Platform is not { } platform || !_isAuthenticated || told.GetValueOrDefault(id) >= progress) return;
        try
        {
            if (await platform.ReportAchievementProgress(id, progress)) told[id] = Math.Max(told.GetValueOrDefault(id), progress);
        }
        catch (Exception fault)
        {
            // It hears of it another time.
            Log.Warn($"The platform did not take an achievement: {fault.Message}");
        }
    }

    async Task Authenticating()
    {
        if (_isAuthenticating) return;
        _isAuthenticating = true;
        while (Platform is { } platform && !_isAuthenticated)
        {
            try
            {
                _isAuthenticated = await platform.Authenticate();
            }
            catch (Exception fault)
            {
                // Another try follows, whatever was wrong.
                Log.Warn($"The platform's achievements are out of reach: {fault.Message}");
            }
            if (!_isAuthenticated) await RealSeconds(DelayNextAuthenticate);
        }
        _isAuthenticating = false;
        EarnAchievementsForRestoreCase();
    }
}
