namespace Halvane.Framework;

/// <summary>Shows effects by what they are for.</summary>
public interface IVFXService
{
    /// <summary>Does nothing if no library has it.</summary>
    void Play(string key, Vector3 worldPosition);

    void PlayOnUI(string key, RectTransform anchor);

    void RegisterLibrary(VfxLibrary library);

    void UnregisterLibrary(VfxLibrary library);
}
