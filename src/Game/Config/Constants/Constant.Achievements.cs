namespace Halvane.Game;

// The achievements that the platform's own game service shows, and what each takes.
public static partial class Constant
{
    public const string kAchievementCompleteFirstTutorial = "complete-first-tutorial";
    public const string kAchievementFirstBlood = "first-blood";
    public const string kAchievementFirstTimeEquipPet = "first-time-equip-pet";
    public const string kAchievementFirstTimeEvolveRadevavod = "first-time-evolve-radevavod";
    public const string kAchievementFirstTimeEquipItem = "first-time-equip-item";
    public const string kAchievementKillMonster1 = "kill-monster-1";
    public const string kAchievementKillMonster2 = "kill-monster-2";
    public const string kAchievementKillMonster3 = "kill-monster-3";
    public const string kAchievementWinStage1 = "win-stage-1";
    public const string kAchievementWinStage2 = "win-stage-2";
    public const string kAchievementWinStage3 = "win-stage-3";
    public const string kAchievementWinStage4 = "win-stage-4";
    public const string kAchievementWinStage5 = "win-stage-5";
    public const string kAchievementCollectStar1 = "collect-star-1";
    public const string kAchievementCollectStar2 = "collect-star-2";
    public const string kAchievementCollectStar3 = "collect-star-3";
    public const string kAchievementCollectStar4 = "collect-star-4";
    public const string kAchievementCollectStar5 = "collect-star-5";
    public const string kAchievementUnlockPet1 = "unlock-pet-1";
    public const string kAchievementUnlockPet2 = "unlock-pet-2";
    public const string kAchievementUnlockPet3 = "unlock-pet-3";
    public const string kAchievementOwnRadevavod1 = "own-radevavod-1";
    public const string kAchievementOwnRadevavod2 = "own-radevavod-2";
    public const string kAchievementOwnRadevavod3 = "own-radevavod-3";
    public const string kAchievementSpecialSkill1 = "special-skill-1";
    public const string kAchievementSpecialSkill2 = "special-skill-2";
    public const string kAchievementFavoriteRadevavod = "favorite-radevavod";
    public const string kAchievementChallenger1 = "challenger-1";
    public const string kAchievementChallenger2 = "challenger-2";
    public const string kAchievementChallenger3 = "challenger-3";

    // Maps that must be won, counted from 0.
    public const int MapLevelFirstBlood = 0;
    public const int MapLevelWinStage1 = 4, MapLevelWinStage2 = 9, MapLevelWinStage3 = 24, MapLevelWinStage4 = 49, MapLevelWinStage5 = 99;
    public const int TotalCompleteStage = 100;

    public const int KillMonster1 = 500, KillMonster2 = 5_000, KillMonster3 = 50_000;
    public const int CollectStar1 = 20, CollectStar2 = 50, CollectStar3 = 100, CollectStar4 = 200, CollectStar5 = 300;
    public const int UnlockPet1 = 2, UnlockPet2 = 5, UnlockPet3 = 10;
    public const int OwnRadevavod1 = 2, OwnRadevavod2 = 5, OwnRadevavod3 = 10;
    public const int SpecialSkill1 = 10, SpecialSkill2 = 20;
    public const int Challenger1 = 5_000, Challenger2 = 50_000, Challenger3 = 500_000;
}
