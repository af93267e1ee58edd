using Halvane.Engine.Audio;

namespace Halvane.Tests.Startup;

/// <summary>What is heard, and how loud.</summary>
public sealed class SoundTests : IDisposable
{
    readonly Data.SmallGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Music_waits_while_the_player_wants_none()
    {
        AudioManager.PlayMusic("tunes/title", 0.5f);
        AudioManager.musicVolume = 0.8f;
        Assert.Equal(("tunes/title", 0.4f), (Sounds.Music, Sounds.VolumeOf(SoundGroup.Music)));
        AudioManager.musicVolume = 0;
        AudioManager.PlayMusic("tunes/menu");
        Assert.Equal("tunes/title", Sounds.Music);
        AudioManager.musicVolume = 1;
        Assert.Equal("tunes/menu", Sounds.Music);

        AudioManager.FadeMusic(1, 0, fromVolume: 1);
        Time.Scale = 0;
        game.Host.Run(0.5f);
        Assert.InRange(Sounds.VolumeOf(SoundGroup.Music), 0.4f, 0.6f);
        // The next tune is heard, though the last one was still fading when the player had no music.
        AudioManager.IsEnableMusic = false;
        AudioManager.PlayMusic("tunes/boss");
        AudioManager.IsEnableMusic = true;
        game.Host.Run(1);
        Assert.Equal(1, Sounds.VolumeOf(SoundGroup.Music));
    }

    [Fact]
    public void Behind_a_loading_screen_only_what_is_forced_begins_and_what_goes_on_after_it()
    {
        AudioManager.IsStopPlayingNewSound = true;
        AudioManager.PlaySound("menu/tap");
        Assert.Equal(0, Sounds.Playing);
        AudioManager.PlaySound("menu/tap", forcePlay: true);
        AudioManagerLite.PlayBackgroundSFX("weather/rain");
        Assert.Equal(2, Sounds.Playing);
        AudioManager.IsStopPlayingNewSound = false;
        AudioManager.PlaySound("menu/back");
        Assert.Equal(3, Sounds.Playing);
    }

    [Fact]
    public void Nothing_at_all_is_heard_where_sounds_are_off()
    {
        AudioManager.soundVolume = 0.8f;
        AudioManager.SwitchSound(false);
        Assert.Equal(0, Sounds.VolumeOf(SoundGroup.Effects));
        AudioManager.SwitchSound(true);
        Assert.Equal(0.8f, Sounds.VolumeOf(SoundGroup.Effects));
    }

    [Theory]
    [InlineData(false, true)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void What_the_player_has_turned_off_is_off_when_he_comes_back(bool sounds, bool music)
    {
        AudioManager.SwitchSound(sounds);
        AudioManager.SwitchMusic(music);
        (AudioManager.IsEnableSound, AudioManager.IsEnableMusic) = (true, true);
        AudioManager.InitData();
        Assert.Equal((sounds, music), (AudioManager.IsEnableSound, AudioManager.IsEnableMusic));
    }

    [Fact]
    public void A_busy_battle_does_not_become_noise()
    {
        Assert.Equal((1, 6), (Heard("foes/hit", AudioManagerLite.PlayEnemyHitSound, frames: 1), Heard("foes/hit", AudioManagerLite.PlayEnemyHitSound, frames: 25)));
        Sounds.StopEffects(0);
        Assert.Equal(3, Heard("foes/critical", static _ => AudioManagerLite.PlayCriticalSound(), frames: 25));

        int Heard(string sound, Action<string> play, int frames)
        {
            for (var frame = 0; frame < frames; frame++)
            {
                for (var i = 0; i < 10; i++) play(sound);
                game.Host.Run(HeadlessHost.FrameSeconds);
            }
            return Sounds.Playing;
        }
    }

    [Theory]
    [InlineData(false, 1, 0, 0.1f)]
    [InlineData(true, 3, 0, 6)]
    [InlineData(true, 0, 5, 6)]
    public void A_group_of_sounds_ends_in_its_time(bool loop, int times, float duration, float end)
    {
        var (ended, began) = (-1.0, Time.Now);
        new AudioGroupSource { audioGroupList = [new("foes/hit")], loop = loop, loopTimes = times, loopDuration = duration, loopInterval = 2 }.Play("test", onFinished: () => ended = Time.Now - began);
        game.Host.Run(end + 1);
        Assert.InRange(ended, end - 0.1, end + 0.2);
    }
}
