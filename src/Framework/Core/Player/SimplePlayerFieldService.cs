namespace Halvane.Framework;

/// <summary>Answers with what its owner has put in.</summary>
public sealed class SimplePlayerFieldService : IPlayerFieldService
{
    public Dictionary<string, long> Values { get; } = [];

    public bool TryRead(string? field, out long value)
    {
        value = 0;
        return field is not null && Values.TryGetValue(field, out value);
    }
}
