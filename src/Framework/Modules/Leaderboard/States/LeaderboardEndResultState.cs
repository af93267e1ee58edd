/*
 * Flattens a finished board's result into plain fields that can be stored as JSON and read back
 * without the campaign's configuration. From copies a live result, ToJson writes it, and FromJson
 * restores it or gives null. The JSON names are the stored format: renaming one loses that value
 * from texts already kept.
 */
namespace Halvane.Framework;

/// <summary>How a board has ended, as it is kept when its campaign has gone.</summary>
public sealed class LeaderboardEndResultState
{
    /// <summary>
    /// Stays null when the JSON has no "period", which is how FromJson tells an unusable record.
    /// </summary>
    [JsonProperty("period")] public string PeriodKey = null!;
    [JsonProperty("tab")] public string? TabLabel;
    [JsonProperty("unit")] public string? Unit;
    [JsonProperty("time")] public bool IsTime;
    [JsonProperty("date")] public DateTime DateUtc;
    [JsonProperty("rank")] public int Rank;
    /// <summary>
    /// Already formatted with the period's display settings, so showing it needs no raw score.
    /// </summary>
    [JsonProperty("value")] public string? ValueText;
    [JsonProperty("items")] public List<ItemAmount> Items = [];
    [JsonProperty("mail")] public bool HasMail;
    /// <summary>
    /// From sets this together with HasMail; if stored JSON has the flag but no id, IsInMail
    /// answers true without asking the mail service.
    /// </summary>
    [JsonProperty("mailId")] public string? MailId;
    [JsonProperty("top")] public List<LeaderboardResultRowState?> Top = [];

    [JsonIgnore] public bool IsDaily => PeriodKey == LeaderboardConfig.DailyKey;

    public static LeaderboardEndResultState? From(LeaderboardResultState? result) => result is null ? null : new()
    {
        PeriodKey = result.Period.Key, TabLabel = result.Period.TabLabel, Unit = result.Period.Unit, IsTime = result.Period.IsTime, DateUtc = result.DateUtc,
        Rank = result.Rank, ValueText = result.ValueText, Items = [.. result.Items], HasMail = result.MailId is not null, MailId = result.MailId, Top = [.. result.Top],
    };

    /// <summary>Whether the player finds his prize in the mail.</summary>
    public bool IsInMail(IRewardMailService? mail) => HasMail && (MailId is null || mail?.IsWaiting(MailId) is not false);

    public static LeaderboardEndResultState? FromJson(string? json)
    {
        try
        {
            // Valid JSON such as "{}" still gives null, because its PeriodKey was never filled.
            return string.IsNullOrEmpty(json) ? null : QuellmarkJson.Deserialize<LeaderboardEndResultState>(json) is { PeriodKey: not null } read ? read : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    public string ToJson() => QuellmarkJson.Serialize(this);
}

/// <summary>One of the first. The player himself is called as he is when it is shown.</summary>
public sealed class LeaderboardResultRowState
{
    [JsonProperty("rank")] public int Rank;
    [JsonProperty("name")] public string? Name;
    [JsonProperty("avatar")] public string? Avatar;
    [JsonProperty("self")] public bool IsSelf;
    [JsonProperty("value")] public string? ValueText;
}
