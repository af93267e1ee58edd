using Halvane.Game.Debug;
using Halvane.Game.Debug.Tools;

namespace Halvane.Bench;

/// <summary>What a save costs the game's thread, which makes its text.</summary>
static class Saving
{
    public static Cost OfLongPlayer()
    {
        using var show = new Show();
        DataManager.ResetToDefault();
        show.RunUntil(static () => DataManager.CanHandleData);
        foreach (var command in (string[])["all", "maxships"]) Command.Run(command);
        return Cost.Of(static () => DataManager.GenerateDataJsonString(), warmup: 100, frames: 300);
    }
}
