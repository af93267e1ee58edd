using Halvane.Game.Debug;

namespace Halvane.Tools;

/// <summary>Who flies a stage: somebody who has never upgraded anything, or with what the story has brought until then.</summary>
public enum Team { New, Grown }

/// <summary>How a battle of the autopilot went.</summary>
/// <param name="Hits">What its ships and shields had to take.</param>
/// <param name="Wave">The last one that came.</param>
/// <param name="GunLevel">How far its gun had risen in the end.</param>
/// <param name="BossSeconds">From the boss's entrance to its last moment, or to the battle's end.</param>
/// <param name="EmptySeconds">How long nobody was there to be shot at, before the boss.</param>
/// <param name="Targets">How many were there on average.</param>
/// <param name="GunUpAfter">Seconds until its gun was better for the first time.</param>
/// <param name="Stars">Which of the stage's stars it would have won.</param>
/// <param name="LeftBehind">What pools had not got back when all was over.</param>
/// <param name="Strikers">Who struck, once for each hit; "others" where a shot no longer tells.</param>
public sealed record Trial(bool IsWon, int Hits, int Wave, int GunLevel, float Seconds, float BossSeconds, int BossHits, float EmptySeconds, float Targets, float GunUpAfter, IReadOnlyList<bool> Stars, IReadOnlyList<string> LeftBehind, IReadOnlyList<string> Strikers)
{
    /// <summary>Who has still not beaten a boss by then is too weak for it, and has long given up.</summary>
    const float LongestBattle = 600;

    /// <summary>Flies a stage of the story, counted from 1, from the first touch until nothing of it is left.</summary>
    /// <param name="style">Plays it by other rules than its own.</param>
    /// <param name="ship">Flies in place of the one that everybody has.</param>
    /// <param name="skill">Of whoever flies; middling if nothing is said.</param>
    /// <param name="losses">How often the stage was lost before.</param>
    /// <exception cref="TimeoutException">A wave does not end.</exception>
    public static Trial Of(int stage, Team team, int seed, MapInfo.StyleMap? style = null, IMountInfo.MountType? ship = null, Autopilot.Skill? skill = null, int losses = 0)
    {
        using var host = new HeadlessHost(seed);
        DataManager.ResetToDefault();
        host.RunUntil(static () => DataManager.CanHandleData);
        Prepare(stage, team, ship);
        for (var lost = 0; lost < losses; lost++) DataManager.Instance.storyModeData.ListMapData![stage - 1].LogLoseAttempt();
        var (chapter, place) = StoryModeData.GetStageAndSubMapIndexFromMapIndex(stage - 1);
        if (style is { } other) GameInformation.instance.mapStoryModeInfo.GetMapInfoData(chapter, place)!.styleMap = other;
        QuickBattle.Story(stage);
        if (!host.RunUntil(static () => GamePlayManager.Instance is { IsStarted: true }, atMost: 10)) throw new TimeoutException($"Stage {stage} does not begin.");

        var (battle, hits, before, inBoss, bossSeconds) = (GamePlayManager.Instance, 0, 0, false, 0f);
        var aims = battle.CurrentStoryMapInfo!.ListObjectives;
        List<string> strikers = [];
        var (life, targets, emptyFrames, frames, gunUp) = (Life(), 0, 0, 0, 0);
        battle.callbackManager.callbackFightBoss += () => (inBoss, before) = (true, hits);
        battle.callbackManager.callbackBossStartDying += () => inBoss = false;
        battle.callbackManager.callbackMountIsStruck += by => strikers.Add(NameOf(by));
        Autopilot.Begin(skill);
        var fought = host.RunUntil(
            () =>
            {
                var now = Life();
                if (now < life) hits += life - now;
                life = now;
                if (inBoss) bossSeconds += HeadlessHost.FrameSeconds;
                else if (bossSeconds == 0)
                {
                    var there = battle.enemyContainer.listEnemies.Count(static enemy => enemy.IsActive && enemy.IsOnScreen());
                    targets += there;
                    frames++;
                    if (there == 0) emptyFrames++;
                    if (gunUp == 0 && battle.playerManager.mountController is { MainGunLevel: > 1 }) gunUp = frames;
                }
                return battle.IsEnding;
            },
            LongestBattle);
        if (!fought && !inBoss) throw new TimeoutException($"Wave {battle.waveManager.indexWave} of stage {stage} does not end with seed {seed}.");

        List<bool> stars = [.. aims.Select(aim => battle.isWin && GameplayObjectiveUtilities.VerifyObjective(battle, aim))];
        // What has fallen from somebody may still be on its way down, and whoever has won over the ship stays.
        var left = from pool in host.World.Pools.All from lent in pool.Lent where battle.isWin && !lent.Template.Path.StartsWith("Items/") select $"{lent.Count} of {lent.Template}";
        var gun = battle.playerManager.mountController!.MainGunLevel;
        var counts = battle.collectionInfo;
        // What lies on the ground goes by with it, which takes its time.
        host.RunUntil(() => !left.Any(), atMost: 25);
        return new(battle.isWin, hits, battle.waveManager.indexWave, gun, counts.TimeClearBattleInSeconds, bossSeconds, bossSeconds > 0 ? hits - before : 0, emptyFrames * HeadlessHost.FrameSeconds, (float)targets / Math.Max(1, frames), (gunUp > 0 ? gunUp : frames) * HeadlessHost.FrameSeconds, stars, [.. left], strikers);

        static string NameOf(ICharacterController? striker) => striker switch
        {
            null => "others",
            IEnemyController { typeEnemy: not IEnemyController.TypeEnemy.Unknown } foe => foe.typeEnemy.ToString(),
            _ => striker.SceneObject.Name,
        };

        int Life() => battle.playerManager.mountController is { } ship ? (int)ship.hp + battle.playerManager.shieldController.ShieldCurrentStack : 0;
    }

    internal static void Prepare(int stage, Team team, IMountInfo.MountType? other)
    {
        // Nobody is there to hear what a rescue is.
        DataManager.Instance.didShowRescueHostageTutorial = true;
        var player = DataManager.Instance;
        player.storyModeData.currentMap = stage - 1;
        if (team == Team.New) return;
        if (other is { } type) player.mountData.SetCurrentMountDetail(new(type, Balance.ShipStars(Balance.ShipLevel(stage))) { hasSummoned = true });
        var ship = player.mountData.currentMountDetail;
        ship.level = Balance.ShipLevel(stage);
        ship.levelEvolution = Balance.ShipStars(ship.level);
        player.petData.currentPetOnLeftDetail = Pet(IPetInfo.PetType.Pet_14);
        if (stage > 3) player.petData.currentPetOnRightDetail = Pet(IPetInfo.PetType.Pet_00);

        PetDetail Pet(IPetInfo.PetType type)
        {
            var pet = player.petData.AddNewPet(type, ship.levelEvolution, needLogEvent: false);
            pet.level = Math.Min(ship.level, pet.levelCap);
            return pet;
        }
    }
}
