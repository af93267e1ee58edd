namespace Halvane.Framework;

/// <summary>Numbers of the player's data by name, for campaigns that score by them.</summary>
public interface IPlayerFieldService
{
    bool TryRead(string? field, out long value);
}
