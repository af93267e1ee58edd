namespace Halvane.Game;

/// <summary>
/// Plays what the story's people say, one talk after the other. Whoever asks for a talk may await its end.
/// </summary>
public sealed partial class Dialogue_Manager : MonoSingletonGlobalScoped<Dialogue_Manager>
{
    /// <summary>Seconds until the last line of a talk goes by itself.</summary>
    public const float DEFAULT_DIALOG_TIME_OUT = 7;

    sealed class Run
    {
        public bool IsShowing;
    }

    /// <summary>Whether somebody speaks now.</summary>
    public static bool IsShowing { get => World.Current.Lasting<Run>().IsShowing; private set => World.Current.Lasting<Run>().IsShowing = value; }

    /// <summary>Hears of what a talk has brought.</summary>
    public Action<ItemInfo, int>? OnReceiveRewardEvent { get; set; }

    /// <summary>Plays a talk, or some of its lines, when those asked for before are over.</summary>
    /// <param name="toIndex">The last line; -1 is the talk's last.</param>
    /// <param name="timeout">Seconds until a line goes by itself.</param>
    public static Task TaskShowDialogueList(DataDialogueList list, bool stopTime = false, int fromIndex = 0, int toIndex = -1, float? timeout = null) =>
        Instance.ShowDialogueList(list, stopTime, fromIndex, toIndex, timeout);

    Task ShowDialogueList(DataDialogueList list, bool stopTime, int fromIndex, int toIndex, float? timeout)
    {
        Unbuilt.Call("plays the story's dialogues");
        return Task.CompletedTask;
    }
}
