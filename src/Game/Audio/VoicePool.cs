using Halvane.Engine.Audio;

namespace Halvane.Game;

/// <summary>So many voices for one kind of sound. When all sing, the one that is furthest gives way, but only past its half.</summary>
sealed class VoicePool(int size)
{
    readonly (Voice? Voice, double Began)[] places = new (Voice?, double)[size];

    public bool IsFull => Array.TrueForAll(places, static place => place.Voice is { IsPlaying: true });

    public void Play(string sound, float pitch = 1)
    {
        ref var chosen = ref places[0];
        foreach (ref var place in places.AsSpan())
            if (PartOf(place) >= PartOf(chosen)) chosen = ref place;
        if (PartOf(chosen) < 0.5) return;
        var voice = Sounds.Play(sound, pitch: pitch);
        if (!voice.IsPlaying) return;
        chosen.Voice?.Stop(0.01f);
        chosen = (voice, World.Current.Clock.RealNow);
    }

    /// <summary>How much of it has been heard.</summary>
    static double PartOf((Voice? Voice, double Began) place) =>
        place.Voice is { IsPlaying: true } voice ? (World.Current.Clock.RealNow - place.Began) / voice.Seconds : double.PositiveInfinity;
}
