using Newtonsoft.Json;

namespace Halvane.Game;

/// <summary>A wave and where it may come.</summary>
public sealed class WavePatternInfo
{
    /// <summary>Whether it waits for the wave <see cref="StartIndex"/>, counted from 0.</summary>
    public bool OverwriteStartIndex;
    public int StartIndex = -1;

    /// <summary>Whether it keeps other waves from coming beside it.</summary>
    public bool PreventWaveOverlap = true;

    /// <summary>The first and last story stage, counted from 0, on which it comes in its turn.</summary>
    public int MinStoryStage, MaxStoryStage = 999;

    /// <summary>The path of its template.</summary>
    public string wave = "";

    [JsonIgnore]
    public Template? waveTemplate => Template.FindOrNull(wave);

    /// <summary>The folder that its template shares with the other waves of its monster.</summary>
    [JsonIgnore]
    public string Kind => Path.GetDirectoryName(wave) ?? "";
}
