namespace Halvane.Game;

/// <summary>Plays the game's music and sounds as loud as the player wants them. They go by their names in <c>content/sounds</c>.</summary>
public static partial class AudioManager
{
    sealed class Run
    {
        public bool IsSoundOn = true, IsMusicOn = true, IsHeldBack, IsMusicPaused;
        public string? Tune;
        public float SoundScale = 1, MusicScale = 1;
        public Tween SoundFade, MusicFade, Leaving;

        /// <summary>How much of everything is heard: all of it, unless the player has turned to another window.</summary>
        public float Nearness = 1;
    }

    static Run Now => World.Current.Lasting<Run>();

    /// <summary>Whether sounds are heard. Turning it off leaves the player's volume as it is, for when it is on again.</summary>
    public static bool IsEnableSound
    {
        get => Now.IsSoundOn;
        set
        {
            Now.IsSoundOn = value;
            Sounds.EffectsBegin = value && !IsStopPlayingNewSound;
            RefreshVolume();
        }
    }

    /// <summary>Set while a scene gives way to the next: only what is forced is heard then.</summary>
    public static bool IsStopPlayingNewSound
    {
        get => Now.IsHeldBack;
        set
        {
            Now.IsHeldBack = value;
            Sounds.EffectsBegin = !value && IsEnableSound;
        }
    }

    /// <summary>Plays a sound once.</summary>
    public static void PlaySound(string? sound, float volumeScale = 1, bool forcePlay = false)
    {
        if (sound is null) Log.Error("Audio Clip sound not found");
        else Sounds.Play(sound, volumeScale, always: forcePlay);
    }

    /// <summary>The same some frames later, for things that would all be heard at once.</summary>
    public static async Task PlaySoundAsync(string? sound, int delayFrames = 1, float volumeScale = 1, bool forcePlay = false)
    {
        for (var i = 0; i < Math.Max(delayFrames, 1); i++) await NextFrame;
        PlaySound(sound, volumeScale, forcePlay);
    }
}
