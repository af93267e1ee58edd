using Halvane.Engine.Audio;

namespace Halvane.Game;

/// <summary>The sounds of which a battle wants many at once, kept from becoming noise. They are as loud as all others.</summary>
public sealed class AudioManagerLite
{
    /// <summary>Between two of the same.</summary>
    const double LeastSeconds = 0.1;

    readonly VoicePool hits = new(6), criticals = new(3);

    /// <summary>Its own, so that what is heard changes nothing in the fight.</summary>
    readonly Random pitches = new(1);

    double _lastTimePlayEnemyDeadSound = -1, _lastTimePlayCriticalSound = -1;
    Voice? background;
    Tween rising;

    static AudioManagerLite Current => World.Current.Lasting<AudioManagerLite>();

    /// <summary>A sound of the battle, however many there are already.</summary>
    public static void PlaySoundEffect(string clip, float volumeScale = 1) => AudioManager.PlaySound(clip, volumeScale);

    /// <summary>Each hit is a little higher or lower than the last, by whole semitones.</summary>
    public static void PlayEnemyHitSound(string hitSound) => Current.hits.Play(hitSound, MathF.Pow(2, Current.pitches.Next(-10, 10) / 12f));

    public static void PlayCriticalSound()
    {
        var all = Current;
        if (Time.Now - all._lastTimePlayCriticalSound < LeastSeconds) return;
        // Only a crowd of them is thinned out.
        if (all.criticals.IsFull) all._lastTimePlayCriticalSound = Time.Now;
        all.criticals.Play("foes/critical");
    }

    public static void PlayEnemyDeadSound(string sound)
    {
        if (Time.Now - Current._lastTimePlayEnemyDeadSound < LeastSeconds) return;
        Current._lastTimePlayEnemyDeadSound = Time.Now;
        PlaySoundEffect(sound);
    }

    /// <summary>Lets something go on sounding, such as rain, in place of what did before.</summary>
    public static void PlayBackgroundSFX(string clip, float volumeScale = 1, float fadeDuration = 0)
    {
        StopBackgroundSFX();
        var voice = Current.background = Sounds.Play(clip, fadeDuration > 0 ? 0 : volumeScale, loops: true);
        if (fadeDuration > 0) Current.rising = Tween.Value(0, volumeScale, fadeDuration, volume => voice.Volume = volume).Ease(Ease.Linear).InRealTime();
    }

    public static void StopBackgroundSFX(float fadeDuration = 0)
    {
        Current.rising.Stop();
        Current.background?.Stop(fadeDuration);
        Current.background = null;
    }
}
