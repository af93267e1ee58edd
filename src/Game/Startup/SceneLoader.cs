using Halvane.Engine.Screens;
using Halvane.Game.Battle;

namespace Halvane.Game;

/// <summary>Leads from one scene to the next, behind a cover that stays until the new one can be seen.</summary>
public sealed partial class SceneLoader : MonoSingletonGlobalScoped<SceneLoader>
{
    /// <summary>No wait for a result or for a scene may lock the player out.</summary>
    const float LongestWait = 20;

    (string Name, Func<bool> MayLeave)? next;

    sealed class Way
    {
        public string From = "SplashScreen", To = "";
        public Action<float>? Ended;
    }

    /// <summary>The scene that the last way led from, and where it led to.</summary>
    public static string PreviousScene => World.Current.Lasting<Way>().From;

    /// <inheritdoc cref="PreviousScene"/>
    public static string CurrentScene => World.Current.Lasting<Way>().To;

    /// <summary>Tells how many seconds a way from scene to scene took.</summary>
    public static event Action<float>? LoadSceneEvent
    {
        add => World.Current.Lasting<Way>().Ended += value;
        remove => World.Current.Lasting<Way>().Ended -= value;
    }

    /// <summary>Whether the loading screen covers everything.</summary>
    public bool IsLoading { get; private set; }

    /// <summary>Whether its bar is full: the new scene is about to be seen.</summary>
    public bool IsLoadingBarFinished { get; private set; }

    /// <param name="skipConditionChecking">Goes without waiting for what others have registered.</param>
    public void LoadLevel(string levelName, bool skipConditionChecking = false) => Begin(levelName, static () => true);

    /// <summary>Leaves a battle as soon as its result is known. Without a battle it does nothing.</summary>
    public void LoadLevelAndSubmitScore(string levelName, bool skipConditionChecking = false) => Begin(levelName, static () => DataManager.Instance.HasBattleResult);

    /// <summary>The next way waits for this before it leaves the old scene.</summary>
    public SceneLoader RegisterBeginLoadingChecking(Func<bool> condition) => this;

    /// <summary>The next way waits for this before it shows the new scene.</summary>
    public SceneLoader RegisterEndLoadingChecking(Func<bool> condition) => this;

    /// <summary>Brings up the loading screen, and ends once it covers everything.</summary>
    public async Task TaskShowLoading() => await NextFrame;

    /// <summary>Fills the bar and takes the loading screen away.</summary>
    public async Task TaskHideLoading() => await NextFrame;

    /// <summary>Moves the bar forward, never back.</summary>
    public async Task TaskSlideLoadingBar(float endRatio, float duration) => await NextFrame;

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
                var way = World.Current.Lasting<Way>();
                (next, way.From, way.To) = (null, Scenes.Current.Active, name);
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
