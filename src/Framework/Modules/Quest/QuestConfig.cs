/*
 * Describes a quest module: the quests that a campaign file lists, what counts towards them, what
 * is saved, and the definition that creates the module. Validate reports mistakes in the config as
 * text. At run time QuestBook asks each quest's QuestFilter whether a signal matches, and writes
 * progress, claims and days into QuestSave.
 */
namespace Halvane.Framework;

public enum QuestReset { None, Daily }

public sealed class QuestConfig : ModuleConfig
{
    [JsonProperty("quests"), MinItems(1)] public List<QuestEntry> Quests = [];

    /// <summary>
    /// Ids must match exactly, upper and lower case included; the first match wins and null entries
    /// are skipped.
    /// </summary>
    public QuestEntry? Find(string? questId) => Quests.Find(quest => quest is not null && quest.Id == questId);

    /// <summary>
    /// Goes on after an error, so one run lists the mistakes of every quest. A null list gives "no
    /// quest" and an empty loop.
    /// </summary>
    public override void Validate(ICollection<string> errors)
    {
        if (Quests is not { Count: > 0 }) errors.Add("no quest");
        HashSet<string> known = [];
        foreach (var quest in Quests ?? [])
        {
            if (quest is null)
            {
                errors.Add("empty quest entry");
                continue;
            }
            if (string.IsNullOrWhiteSpace(quest.Id)) errors.Add("a quest without id");
            else if (!known.Add(quest.Id)) errors.Add($"quest '{quest.Id}' is declared twice");
            if (quest.Filter is not { IsValid: true }) errors.Add($"{quest.Id}: the filter needs a signal or an itemGranted");
            if (quest.Target < 1) errors.Add($"{quest.Id}: target must be at least 1");
            if (PackRules.RewardError(quest.Rewards) is { } error) errors.Add($"{quest.Id}: {error}");
        }
    }
}

public sealed class QuestEntry
{
    [JsonProperty("id"), RequiredField] public string? Id;
    [JsonProperty("title")] public string? Title;
    [JsonProperty("image")] public string? Image;
    /// <summary>
    /// The default has neither signal nor item, so a quest that leaves its filter out fails
    /// Validate instead of counting nothing unnoticed.
    /// </summary>
    [JsonProperty("filter")] public QuestFilter? Filter = new();
    [JsonProperty("target"), Minimum(1)] public int Target = 1;
    /// <summary>
    /// None keeps progress and claim from day to day; QuestBook.ApplyDay clears those of Daily
    /// quests.
    /// </summary>
    [JsonProperty("reset")] public QuestReset Reset;
    [JsonProperty("rewards"), OutputPort("quest_rewards"), MinItems(1)] public List<ItemAmount> Rewards = [];
}

/// <summary>What counts towards a quest: something that the game or a module tells, or an item that the player gets.</summary>
public sealed class QuestFilter
{
    [JsonProperty("signal")] public string? Signal;

    /// <summary>Where it must have happened; anywhere without any.</summary>
    [JsonProperty("contexts")] public List<string>? Contexts;

    /// <summary>To what or whom.</summary>
    [JsonProperty("subjects")] public List<string>? Subjects;
    [JsonProperty("itemGranted"), InputPort("quest_item", Role = PortRole.Trigger), ItemId] public string? ItemGranted;

    /// <summary>
    /// True if exactly one of the two is filled in: both or neither gives false.
    /// </summary>
    [JsonIgnore] public bool IsValid => string.IsNullOrWhiteSpace(Signal) != string.IsNullOrWhiteSpace(ItemGranted);

    /// <summary>
    /// Signal, context and subject must all fit. A filter for a granted item has no signal and so
    /// matches none here; OnItemGranted handles it.
    /// </summary>
    public bool Matches(string signalId, string? context, string? subject) => !string.IsNullOrEmpty(Signal) && IsSame(Signal, signalId) && Accepts(Contexts, context) && Accepts(Subjects, subject);

    /// <summary>
    /// An empty or null list accepts everything, even a null value. With "Arena" in the list,
    /// "arena" passes, but null doesn't.
    /// </summary>
    static bool Accepts(List<string>? list, string? value) => list is not { Count: > 0 } || value is not null && list.Exists(one => IsSame(one, value));

    static bool IsSame(string a, string b) => a.Equals(b, StringComparison.OrdinalIgnoreCase);
}

/// <summary>
/// Progress and claims are stored by quest id, so renaming an id in the config drops what the
/// player had. In both days, long.MinValue means that none was seen yet, and any real day counts as
/// new.
/// </summary>
public sealed class QuestSave
{
    [JsonProperty("v")] public int Version = 1;
    [JsonProperty("progress")] public Dictionary<string, long> Progress = [];
    [JsonProperty("claimed")] public HashSet<string> Claimed = [];
    [JsonProperty("day")] public long Day = long.MinValue;

    /// <summary>The last day on which the player was there.</summary>
    [JsonProperty("activeDay")] public long ActiveDay = long.MinValue;
}

public sealed class QuestSettings : PopupModuleSettings
{
    /// <summary>What is done comes first, then the others, and last what was claimed.</summary>
    public bool SortByState { get; init; } = true;
}

/// <summary>A list of quests.</summary>
public sealed class QuestDefinition : ModuleDefinition
{
    /// <summary>
    /// OpenPage logs an error and closes the module if MainPopup isn't set, so the defaults name
    /// the page.
    /// </summary>
    public QuestDefinition() => DefaultSettings = new QuestSettings { MainPopup = QuestView.Page };

    public override string TypeId => QuestModule.TypeId;
    public override string Version => "1.1.0";
    public override string MinFrameworkVersion => "0.9.0";
    public override Type ConfigType => typeof(QuestConfig);
    public override IReadOnlyList<Type> RequiredServices { get; } = [typeof(IUIService), typeof(ILocalizationService)];

    public override IModuleEvent Create() => new QuestModule();
}
