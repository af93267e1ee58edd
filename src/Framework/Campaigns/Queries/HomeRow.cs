namespace Halvane.Framework;

public enum HomeRowState
{
    Ready, NotEnough, DailyLimit,

    /// <summary>It is done for this campaign.</summary>
    EventLimit,
}

/// <summary>Something that a module offers on the first page of its campaign's hub.</summary>
public sealed class HomeRow(string id, string title, IReadOnlyList<ItemAmount>? rewards, string buttonText, bool isButtonEnabled, string? note = null)
{
    public string Id => id;
    public string Title => title;
    public IReadOnlyList<ItemAmount> Rewards { get; } = rewards ?? [];
    public string ButtonText => buttonText;
    public bool IsButtonEnabled => isButtonEnabled;
    public string? Note => note;

    public HomeRowState State { get; set; } = isButtonEnabled ? HomeRowState.Ready : HomeRowState.NotEnough;

    /// <summary>How many times it can be done now.</summary>
    public int Ready { get; set; } = isButtonEnabled ? 1 : 0;

    /// <summary>Asks the player how many times.</summary>
    public bool PromptCount { get; set; }
    public string? PopupTitle { get; set; }
    public string? Subtitle { get; set; }

    /// <summary>Between 0 and 1; shown with its text only.</summary>
    public float Progress { get; set; }
    public string? ProgressText { get; set; }
    public string? CostText { get; set; }
    public string? DailyText { get; set; }
    public string? EventText { get; set; }

    /// <summary>What can be done now comes first.</summary>
    public static List<T> InHomeOrder<T>(IEnumerable<T>? rows, Func<T, HomeRow?> of) => [.. rows?.OrderBy(row => of(row)?.State ?? HomeRowState.NotEnough) ?? Enumerable.Empty<T>()];
}

public interface IModuleHomeRows
{
    IReadOnlyList<HomeRow> HomeRows { get; }

    /// <summary>Says whether it was done.</summary>
    Task<bool> PressHomeRowAsync(string rowId, int count, CancellationToken cancellation = default);
}
