using Halvane.Engine.Screens;
using Halvane.Game.Battle;

namespace Halvane.Game;

/// <summary>Leads from one scene to the next, behind a cover that stays until the new one can be seen.</summary>
public sealed class SceneLoader : MonoSingletonGlobalScoped<SceneLoader>
{
    /// <summary>No wait for a result or for a scene may lock the player out.</summary>
    const float LongestWait = 20;

    public bool IsLoading { get; private set; }

    public string CurrentScene { get; private set; } = "";

    public void LoadLevel(string levelName) => Begin(levelName, static () => true);

    /// <summary>Leaves a battle as soon as its result is known.</summary>
    public void LoadLevelAndSubmitScore(string levelName) => Begin(levelName, static () => DataManager.Instance.HasBattleResult);

    void Begin(string levelName, Func<bool> mayLeave)
    {
        if (IsLoading) return;
        (IsLoading, CurrentScene) = (true, levelName);
        StartRoutine(Lead(levelName, mayLeave));
    }

    async Routine Lead(string levelName, Func<bool> mayLeave)
    {
        using var cover = Loading.Show();
        await AtMost(mayLeave);
        Time.Scale = 1;
        var load = Scenes.Current.Load(levelName);
        await Until(() => load.IsDone);
        await AtMost(static () => GamePlayManager.Instance is null or { canShowScene: true });
        IsLoading = false;
        MessageBroker.Default.Publish(new MsgOnSceneLoaderFinish(levelName));
    }

    static async Routine AtMost(Func<bool> holds)
    {
        var patience = World.Current.Clock.RealNow + LongestWait;
        await Until(() => holds() || World.Current.Clock.RealNow > patience);
    }
}
