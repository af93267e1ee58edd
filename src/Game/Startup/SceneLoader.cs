using Halvane.Engine.Screens;
using Halvane.Game.Battle;

namespace Halvane.Game;

/// <summary>Leads from one scene to the next, behind a cover that stays until the new one can be seen.</summary>
public sealed class SceneLoader : MonoSingletonGlobalScoped<SceneLoader>
{
    /// <summary>No wait for a result or for a scene may lock the player out.</summary>
    const float LongestWait = 20;

    (string Name, Func<bool> MayLeave)? next;

    public bool IsLoading { get; private set; }

    public string CurrentScene { get; private set; } = "";

    public void LoadLevel(string levelName) => Begin(levelName, static () => true);

    /// <summary>Leaves a battle as soon as its result is known.</summary>
    public void LoadLevelAndSubmitScore(string levelName) => Begin(levelName, static () => DataManager.Instance.HasBattleResult);

    /// <summary>Whoever asks while another scene comes has the next turn; of several the last.</summary>
    void Begin(string levelName, Func<bool> mayLeave)
    {
        next = (levelName, mayLeave);
        if (!IsLoading) StartRoutine(Lead());
    }

    async Routine Lead()
    {
        IsLoading = true;
        using (Loading.Show())
        {
            while (next is (var name, var mayLeave))
            {
                (next, CurrentScene) = (null, name);
                await AtMost(mayLeave);
                Time.Scale = 1;
                var load = Scenes.Current.Load(name);
                await Until(() => load.IsDone);
                await AtMost(() => next is not null || GamePlayManager.Instance is null or { canShowScene: true });
            }
        }
        IsLoading = false;
        MessageBroker.Default.Publish(new MsgOnSceneLoaderFinish(CurrentScene));
    }

    static async Routine AtMost(Func<bool> holds)
    {
        var patience = World.Current.Clock.RealNow + LongestWait;
        await Until(() => holds() || World.Current.Clock.RealNow > patience);
    }
}
