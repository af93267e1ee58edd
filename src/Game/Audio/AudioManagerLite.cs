namespace Halvane.Game;

/// <summary>The sounds of which a battle wants many at once, kept from becoming noise. They are as loud as all others.</summary>
public static class AudioManagerLite
{
    /// <summary>A sound of the battle, however many there are already.</summary>
    public static void PlaySoundEffect(string clip, float volumeScale = 1) => AudioManager.PlaySound(clip, volumeScale);

    public static void PlayEnemyHitSound(string hitSound) => AudioManager.PlaySound(hitSound);

    public static void PlayCriticalSound() => AudioManager.PlaySound("foes/critical");

    public static void PlayEnemyDeadSound() => AudioManager.PlaySound("foes/death-small");

    /// <summary>Lets something go on sounding, such as rain, in place of what did before.</summary>
    public static void PlayBackgroundSFX(string clip, float volumeScale = 1, float fadeDuration = 0) => Unbuilt.Call("plays the sound of weather");

    public static void StopBackgroundSFX(float fadeDuration = 0) => Unbuilt.Call("stops the sound of weather");
}
