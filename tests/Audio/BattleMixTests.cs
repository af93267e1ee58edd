using Halvane.Engine.Audio;
using Halvane.Engine.Audio.Synth;
using Halvane.Game.Debug;
using Halvane.Game.Debug.Lab;
using Halvane.Tests.Battle;

namespace Halvane.Tests.Audio;

/// <summary>Battles as a sound card would hear them, without their music.</summary>
public sealed class BattleMixTests
{
    const int SamplesPerFrame = Tape.Rate / 60;

    /// <summary>Where the music lies, and the least that is heard below it.</summary>
    const float Music = -21, Least = -45;

    Mixer? mixer;

    /// <summary>Somebody listens from the start on, and nothing comes late.</summary>
    void Listen()
    {
        mixer = Sounds.Open();
        AudioManager.IsEnableMusic = false;
        var ready = Sounds.EffectsReady;
        SpinWait.SpinUntil(() => ready.IsCompleted);
    }

    Tape Hear(TestBattle battle, float seconds)
    {
        var (heard, samples) = (Tape.Of(seconds), new float[SamplesPerFrame * 2]);
        for (var at = 0; at + SamplesPerFrame <= heard.Frames; at += SamplesPerFrame)
        {
            battle.Host.Frame();
            mixer!.Mix(samples);
            for (var i = 0; i < SamplesPerFrame; i++) (heard.Left[at + i], heard.Right[at + i]) = (samples[2 * i], samples[2 * i + 1]);
        }
        return heard;
    }

    [Theory]
    [Trait("Kind", "Long")]
    [InlineData("Pellit_00")]
    [InlineData("Pellit_03")]
    [InlineData("Pellit_12")]
    public void No_ship_drowns_the_music(string ship)
    {
        using var battle = TestBattle.StoryBeforeTouch(map: 12, prepare: _ =>
        {
            Listen();
            Team.Lend([ship + "*5@60"], level: 60);
        });
        Autopilot.Begin();
        var heard = Hear(battle, 60);
        Assert.InRange(Loudness.Whole(heard), Least, Music);
    }

    [Fact]
    public void Saws_hum_as_long_as_they_turn()
    {
        using var battle = TestBattle.StoryBeforeTouch(map: 1, prepare: _ =>
        {
            Listen();
            Team.Lend(["Pellit_12"], level: 60);
        });
        TestBattle.Battle.waveManager.SceneObject.Deactivate();
        battle.Finger.Press(TestBattle.Ship.Transform.Position.XY);
        Hear(battle, 1);
        Assert.InRange(Loudness.Whole(Hear(battle, 2)), Least, Music);
        TestBattle.Ship.SceneObject.Destroy();
        Hear(battle, 1);
        Assert.InRange(Loudness.Whole(Hear(battle, 1)), -100, -60);
    }

    [Fact]
    public void It_rains_to_be_heard()
    {
        using var battle = TestBattle.StoryBeforeTouch(map: 67, prepare: _ => Listen());
        Assert.InRange(Loudness.Whole(Hear(battle, 3)), Least, Music - 5);
    }
}
