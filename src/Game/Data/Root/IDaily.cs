namespace Halvane.Game;

/// <summary>
/// Something of the player's that begins anew each day. Saved records, features' storages and live events are told by
/// <see cref="DataManager"/>, each once: when he comes back on another day, or when it begins while he plays.
/// </summary>
public interface IDaily
{
    void OnNewDay(MsgOnNewDateSanFranciscoTime date);
}
