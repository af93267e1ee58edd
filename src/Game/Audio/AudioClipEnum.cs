namespace Halvane.Game;

/// <summary>The sounds that go with lines of the story.</summary>
public enum AudioClipEnum { None = 0, BallFly = 1, BallHit = 2, BossAim = 3, BreathFire = 4, ZivuvuRoar = 5, Shield = 6 }

public static partial class AudioManager
{
    public static void PlaySound(AudioClipEnum audioSound, float volumeScale = 1, bool forcePlay = false)
    {
        if (SoundOf(audioSound) is { } sound) PlaySound(sound, volumeScale, forcePlay);
    }

    static string? SoundOf(AudioClipEnum line) => line switch
    {
        AudioClipEnum.BallFly => "foes/meteor",
        AudioClipEnum.BallHit => "foes/explosion",
        AudioClipEnum.BossAim => "foes/boss-warning",
        AudioClipEnum.BreathFire => "ship/shot-fire",
        AudioClipEnum.ZivuvuRoar => "foes/boss-rage",
        AudioClipEnum.Shield => "ship/shield-up",
        _ => null,
    };
}
