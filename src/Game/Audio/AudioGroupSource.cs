namespace Halvane.Game;

/// <summary>Sounds that belong together, such as the parts of a trap's noise, played once or again and again.</summary>
public sealed class AudioGroupSource
{
    public List<AudioGroupItem> audioGroupList = [];
    public bool loop;

    /// <summary>How often it is played; at 0 the duration counts, below 0 it goes on until it is stopped.</summary>
    public int loopTimes = 1;

    /// <summary>In seconds of game time.</summary>
    public float loopDuration, loopInterval;

    public sealed record AudioGroupItem(string audio, float volume = 1, float startDelay = 0);

    /// <summary>Plays it under a tag, by which <see cref="Background.Stop"/> ends it with all that still waits.</summary>
    public void Play(string tag, float delayStart = 0, Action? onFinished = null) => Background.Start(Repeat(tag, delayStart, onFinished), tag);

    async Routine Repeat(string tag, float delay, Action? onFinished)
    {
        if (delay > 0) await Seconds(delay);
        await NextFrame;
        var (began, played) = (Time.Now, 0);
        do
        {
            await Seconds(loop ? loopInterval : 0);
            foreach (var item in audioGroupList) _ = Background.After(item.startDelay, () => AudioManager.PlaySound(item.audio, item.volume), tag);
            played++;
        }
        while (loop && (loopTimes == 0 ? Time.Now - began < loopDuration : loopTimes < 0 || played < loopTimes));
        onFinished?.Invoke();
    }
}
