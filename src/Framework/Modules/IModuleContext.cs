namespace Halvane.Framework;

/// <summary>All that a module sees of the world.</summary>
public interface IModuleContext
{
    string InstanceId { get; }
    string CampaignId { get; }
    string NodeId { get; }
    string TypeId { get; }
    string? Skin { get; }
    int Revision { get; }
    string? CampaignTitleKey { get; }
    DateTime CampaignStartUtc { get; }
    DateTime CampaignEndUtc { get; }
    bool IsCampaignSettled { get; }
    ModuleState State { get; }

    /// <summary>The campaign's flow or the player's progress keeps it closed.</summary>
    bool IsLocked { get; }
    ModuleConfig Config { get; }

    /// <summary>How it looks.</summary>
    object? Settings { get; }
    IServiceResolver Services { get; }

    /// <summary>Subscriptions on it end with the module.</summary>
    IEventBus Events { get; }
    IModuleItems Items { get; }

    /// <summary>Its own place in the player's save.</summary>
    IModuleStorage Storage { get; }

    /// <summary>A place that all modules of its kind share, in all campaigns.</summary>
    IModuleStorage TypeStorage { get; }
    IModuleClock Clock { get; }
    IModuleLog Log { get; }
    IEntryPoint EntryPoint { get; }

    void ReportCompleted(string? resultCode);

    /// <summary>Tells a number that others may count.</summary>
    void ReportValue(string valueId, long value);

    /// <inheritdoc cref="ReportValue(string, long)"/>
    /// <param name="paidItemId">What the player paid for it.</param>
    void ReportValue(string valueId, long value, string? paidItemId);

    void RequestClose();
}

/// <summary>The program's log, in the module's name.</summary>
public interface IModuleLog
{
    void Info(string message);
    void Warning(string message);
    void Error(string message);
    void Exception(Exception? exception);
}

public interface IModuleStorage
{
    bool TryLoad<T>([System.Diagnostics.CodeAnalysis.MaybeNullWhen(false)] out T data);

    /// <summary>Remembers something; null forgets it.</summary>
    void Save<T>(T? data);

    /// <summary>Writes it to the disk.</summary>
    void Flush();
}

/// <summary>The button that leads to the module.</summary>
public interface IEntryPoint
{
    void Set(bool visible, int badge = 0, string? iconKey = null, bool highlight = false);
}
