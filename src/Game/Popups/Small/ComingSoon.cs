namespace Halvane.Game;

/// <summary>Answers the player's tap on something that can't be opened yet.</summary>
public static class ComingSoon
{
    /// <param name="what">For those who build it: "opens the piggy bank".</param>
    public static void Say(string what)
    {
        Unbuilt.Call(what);
        Toasts.Say(Texts.Get("UI/ComingSoon"), "info");
    }
}
