using Halvane.Engine.Audio;

namespace Halvane.Game;

// What the player has set, times what the game wants at the moment.
public static partial class AudioManager
{
    [OfDevice] const string MusicSwitch = "IS_MUSIC_ON", SoundSwitch = "IS_SOUND_ON", QuietSwitch = "IS_QUIET_BEHIND";
    const float LeavingSeconds = 0.4f;

    /// <summary>The player's own volume, from 0 to 1. At 0 the music is off.</summary>
    public static float musicVolume
    {
        get => DataManager.Instance.musicVolume;
        set
        {
            DataManager.Instance.musicVolume = value;
            SwitchMusic(value != 0);
            RefreshVolume();
        }
    }

    /// <inheritdoc cref="musicVolume"/>
    public static float soundVolume
    {
        get => DataManager.Instance.soundVolume;
        set
        {
            DataManager.Instance.soundVolume = value;
            SwitchSound(value != 0);
            RefreshVolume();
        }
    }

    /// <summary>What the game makes of it for a while, as during an ad.</summary>
    public static float musicVolumeScale
    {
        get => Now.MusicScale;
        set
        {
            Now.MusicScale = value;
            RefreshVolume();
        }
    }

    /// <inheritdoc cref="musicVolumeScale"/>
    public static float soundVolumeScale
    {
        get => Now.SoundScale;
        set
        {
            Now.SoundScale = value;
            RefreshVolume();
        }
    }

    /// <summary>Whether nothing is heard while another window is in front.</summary>
    public static bool isQuietBehind { get => StoredSettings.GetInt(QuietSwitch, 1) == 1; set => StoredSettings.SetInt(QuietSwitch, value ? 1 : 0); }

    /// <summary>The player turns to another window, or comes back.</summary>
    public static void HearFocus(bool focused)
    {
        var run = Now;
        run.Leaving.Stop();
        run.Leaving = Tween.Value(run.Nearness, focused || !isQuietBehind ? 1 : 0, LeavingSeconds, static near =>
        {
            Now.Nearness = near;
            RefreshVolume();
        }).Ease(Ease.Linear).InRealTime();
    }

    /// <summary>Takes over what the player's data say.</summary>
    public static void InitData()
    {
        if (!DataManager.IsInited) return;
        IsEnableSound = soundVolume != 0 && StoredSettings.GetInt(SoundSwitch, 1) == 1;
        IsEnableMusic = musicVolume != 0 && StoredSettings.GetInt(MusicSwitch, 1) == 1;
        RefreshVolume();
    }

    /// <summary>Turns the music off or on again, as loud as it was, also at the next start. What was turned all the way down is heard again, too.</summary>
    public static void SwitchMusic(bool isOn)
    {
        if (isOn && musicVolume == 0) DataManager.Instance.musicVolume = 1;
        StoredSettings.SetInt(MusicSwitch, (IsEnableMusic = isOn) ? 1 : 0);
        RefreshVolume();
    }

    /// <inheritdoc cref="SwitchMusic"/>
    public static void SwitchSound(bool isOn)
    {
        if (isOn && soundVolume == 0) DataManager.Instance.soundVolume = 1;
        StoredSettings.SetInt(SoundSwitch, (IsEnableSound = isOn) ? 1 : 0);
    }

    public static void RefreshVolume()
    {
        // Until there are any data, as on the first screens, nobody has turned anything down.
        var player = DataManager.Instance;
        Sounds.SetVolume(SoundGroup.Music, Now.Nearness * musicVolumeScale * (player?.musicVolume ?? 1));
        Sounds.SetVolume(SoundGroup.Effects, IsEnableSound ? Now.Nearness * soundVolumeScale * (player?.soundVolume ?? 1) : 0);
    }

    /// <summary>In the player's seconds, from where it is now or from a given volume.</summary>
    public static void FadeMusic(float duration, float toVolume, float? fromVolume = null) =>
        Fade(ref Now.MusicFade, fromVolume ?? musicVolumeScale, toVolume, duration, static scale => musicVolumeScale = scale);

    /// <inheritdoc cref="FadeMusic"/>
    public static void FadeSound(float duration, float toVolumeScale, float? fromVolumeScale = null) =>
        Fade(ref Now.SoundFade, fromVolumeScale ?? soundVolumeScale, toVolumeScale, duration, static scale => soundVolumeScale = scale);

    static void Fade(ref Tween fade, float from, float to, float seconds, Action<float> set)
    {
        fade.Stop();
        if (seconds <= 0) set(to);
        else fade = Tween.Value(from, to, seconds, set).Ease(Ease.Linear).InRealTime();
    }
}
