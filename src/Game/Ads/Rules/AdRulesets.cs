using Newtonsoft.Json;

namespace Halvane.Game;

/// <summary>
/// The rules for one kind of advert. The remote configuration may put others in their place, written as in the table; segments
/// that it leaves out keep theirs.
/// </summary>
public sealed class AdRulesets<T>(string key, List<SegmentAdRulesets<T>> tables) where T : BaseAdRuleset, IAdRuleset<T>
{
    readonly Overlay<List<SegmentAdRulesets<T>>?> remote = new(key, JsonConvert.DeserializeObject<List<SegmentAdRulesets<T>>>, static () => null);

    (T Remote, T? Local, T Whole)? last;

    /// <summary>The first of his segment's rules that fits the player; null where nobody has made any for it.</summary>
    public T? ForPlayer
    {
        get
        {
            var segment = DataManager.Instance.playerData.GetCurrentSegmentConfig()._adRulesetSegment;
            var local = (Of(tables, segment) ?? Of(tables, ESegmentAdRuleset.Base))?.ForPlayer;
            if (Of(remote.Value, segment)?.ForPlayer is not { } changed) return local;
            if (last is not { } known || !ReferenceEquals(known.Remote, changed) || !ReferenceEquals(known.Local, local))
                last = known = (changed, local, changed.Over(local ?? T.BaseRuleset));
            return known.Whole;
        }
    }

    static SegmentAdRulesets<T>? Of(List<SegmentAdRulesets<T>>? all, ESegmentAdRuleset segment) => all?.Find(one => one.Segment == segment);
}

public sealed class SegmentAdRulesets<T> where T : BaseAdRuleset, IAdRuleset<T>
{
    public ESegmentAdRuleset Segment { get; init; }

    [JsonProperty(Required = Required.Always)]
    public List<T> Rulesets { get; init; } = [];

    public T ForPlayer => Rulesets.Find(static rules => rules.EnableSetting.IsMatched) ?? T.BaseRuleset;
}

public interface IAdRuleset<T>
{
    /// <summary>Holds where no other does. It allows nothing.</summary>
    static abstract T BaseRuleset { get; }

    /// <summary>These rules from afar, with what they leave out as the player would have it without them.</summary>
    T Over(T local);
}

public abstract record BaseAdRuleset
{
    [JsonProperty(Required = Required.Always)]
    public StoryEnableSetting EnableSetting { get; init; } = new();

    [JsonIgnore]
    public bool IsEnabled => EnableSetting.IsEnabled;
}

public enum EPaidUserType { Undefined = 0, Free = 1, Paid = 2 }

/// <summary>For whom something holds, and whether it is there for them.</summary>
/// <param name="FromStage">The story's maps for which it holds, both ends included.</param>
public sealed record StoryEnableSetting(bool IsEnabled = false, int FromStage = 0, int ToStage = 0, EPaidUserType UserType = EPaidUserType.Undefined)
{
    [JsonIgnore]
    public bool IsMatched => DataManager.Instance is var player && player.storyModeData.currentMap is var map && map >= FromStage && map <= ToStage
        && UserType switch { EPaidUserType.Undefined => true, EPaidUserType.Free => !player.isPayingUser, EPaidUserType.Paid => player.isPayingUser, _ => false };
}
