namespace Halvane.Game;

/// <summary>A template that is readied when it is first needed: all who ask meanwhile wait for the same.</summary>
public sealed class AddressableReferenceHandle(Template? template)
{
    public bool HasReference => template is not null;

    /// <summary>Ends once everything that it shows can be seen without delay.</summary>
    public Task<Template?> TaskLoadAsset() => Task.FromResult(template);
}
