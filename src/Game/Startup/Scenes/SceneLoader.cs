using Halvane.Framework;
using Halvane.Game.Battle;

namespace Halvane.Game;

/// <summary>Leads from one scene to the next, behind a loading screen that stays until the new one can be seen.</summary>
public sealed partial class SceneLoader : MonoSingletonGlobalScoped<SceneLoader>
{
    (string Level, bool NeedsResult, bool SkipsConditions)? next;
    bool isUnderWay;

    /// <summary>Whether it leads to another scene now. The loading screen alone may come up sooner.</summary>
    public bool IsUnderWay => isUnderWay;

    /// <summary>Leads to another scene. Whoever asks while one is on its way has the next turn; of several the last.</summary>
    /// <param name="skipConditionChecking">Goes without waiting for what others have registered.</param>
    public void LoadLevel(string levelName, bool skipConditionChecking = false)
    {
        EventSystemServiceStatic.DispatchAll(GameConstant.OnStartLoadScene, levelName);
        MessageBroker.Default.Publish(new MsgClearStackUI());
        Go(levelName, needsResult: false, skipConditionChecking);
    }

    /// <summary>Leaves a battle as soon as its result is known. Without a battle it does nothing.</summary>
    public void LoadLevelAndSubmitScore(string levelName, bool skipConditionChecking = false)
    {
        if (GamePlayManager.Instance is not null) Go(levelName, needsResult: true, skipConditionChecking);
    }

    void Go(string level, bool needsResult, bool skipsConditions)
    {
        // The menu's is still that of the start.
        if (level != Constant.SCENENAME_MainMenu) CodeAhead.Begin(level);
        next = (level, needsResult, skipsConditions);
        if (!isUnderWay) Lead().Forget();
    }

    async Task Lead()
    {
        isUnderWay = true;
        var (began, hasArrived) = (Time.Now, false);
        try
        {
            Time.Scale = 1;
            AudioManager.PauseMusic();
            AudioManager.IsStopPlayingNewSound = true;
            await TaskShowLoading();
            while (next is { } way)
            {
                next = null;
                hasArrived |= await Follow(way.Level, way.NeedsResult, way.SkipsConditions);
            }
        }
        finally
        {
            AudioManager.IsStopPlayingNewSound = false;
            Log.Info($"{CurrentScene} comes in sight.");
            await TaskHideLoading();
            isUnderWay = false;
        }
        if (hasArrived) Arrive((float)(Time.Now - began));
        // Somebody may have asked while the loading screen faded.
        if (next is not null && !isUnderWay) Lead().Forget();
    }

    /// <summary>Whether it came to the new scene. If not, the player stays where he is and can go on there.</summary>
    async Task<bool> Follow(string level, bool needsResult, bool skipsConditions)
    {
        try
        {
            if (!skipsConditions) await TaskWaitConditionChecking(_beginLoadingConditions);
            if (needsResult)
            {
                TaskSlideLoadingBar(0.2f, 2).Forget();
                await TaskWaitForResult();
            }
            await TaskLoadNewScene(level);
            if (!skipsConditions) await TaskWaitConditionChecking(_endLoadingConditions);
            return true;
        }
        catch (Exception fault)
        {
            ExceptionLogger.LogException(fault);
            AudioManager.ResumeMusic();
            return false;
        }
    }

    async Task TaskLoadNewScene(string level)
    {
        var load = Scenes.Current.Load(level);
        load.MayBegin = false;
        Leave(Scenes.Current.Active, level);
        await AtMost(LongestWait, () =>
        {
            _cachedLoader?.Reach(0.6f * load.Progress);
            return load.IsReady;
        });
        await Task.WhenAny(AsyncMessageBroker.Default.PublishAsync(new MsgOnSceneLoaderPreReleaseAsset(PreviousScene, CurrentScene)), AtMost(LongestFarewell, static () => false));
        // Whoever waits for the back key goes with the old scene; its successor asks under the same name.
        PressBackKeyController.Instance.ClearAllCallback();
        load.MayBegin = true;
        TaskSlideLoadingBar(0.9f, 2).Forget();
        await AtMost(LongestWait, () => load.IsDone);
        // A battle and the menu take some frames to be set up, and may find that they cannot begin.
        await AtMost(LongestWait, () => next is not null || GamePlayManager.Instance is null or { canShowScene: true } && MainMenuScreenController.instance is null or { canShowScene: true });
        // Sky, ship and the first enemies of a battle are known only by now.
        if (!Screens.Current.AreSeen) return;
        await AtMost(LongestPainting, static () => !Screens.Current.Studio.Gallery.IsBusy);
        // What is left of the old scene and of the way here would else be cleaned up in the middle of a fight, which can be felt.
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
    }
}
