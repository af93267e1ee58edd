namespace Halvane.Framework;

/// <summary>A module at work, as the runtime drives it.</summary>
public interface IModuleEvent : IDisposable
{
    Task InitializeAsync(IModuleContext context, CancellationToken cancellation = default);

    void Activate();

    void Deactivate();

    Task OpenAsync(ModuleOpenArgs args, CancellationToken cancellation = default);

    void Close();
}

/// <summary>One that can be put back to where it was, when something that changed it fails.</summary>
public interface IModuleSaveOwner
{
    string CaptureSave();

    void RestoreSave(string? json);
}

/// <summary>One that has to make up for something, such as a battle that the game was closed in, and wants the campaign's other modules to hear of it.</summary>
public interface IModuleCampaignStart
{
    /// <summary>All modules of the campaign are there. It may happen more than once.</summary>
    void OnCampaignStarted();
}

public interface IModuleGameDay
{
    void OnGameDayChanged(long day);
}

/// <summary>One that may owe the player something when its campaign ends.</summary>
public interface IModuleUnclaimed
{
    void CollectUnclaimed(List<ItemAmount> items);
}

/// <summary>One that has an end worth telling: a place on a board, a final score.</summary>
public interface IModuleEndResult
{
    string? TakeEndResult();
}

/// <summary>One that has counted things that are worth knowing of the campaign as a whole.</summary>
public interface IModuleAnalyticsTotals
{
    void CollectAnalyticsTotals(Dictionary<string, long> totals);
}
