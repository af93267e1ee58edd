namespace Halvane.Framework;

/// <summary>Plays sounds by what they are for.</summary>
public interface ISFXService
{
    /// <summary>Does nothing if no library has it.</summary>
    void Play(string key);

    void RegisterLibrary(SfxLibrary library);

    void UnregisterLibrary(SfxLibrary library);
}
