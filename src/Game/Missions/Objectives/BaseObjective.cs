using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Halvane.Game;

/// <summary>What a mission asks for: what counts, how much of it, how it is called and where it is done.</summary>
[JsonConverter(typeof(Reader))]
public abstract class BaseObjective
{
    const string FALLBACK_OBJECTIVE_KEY = "TOFFallbackObjective";

    public readonly record struct ProgressDisplayData(int CurrentProgress, int TargetProgress, int DeltaProgress);

    public virtual string IconAssetRef { get; init; } = "ui/icons/missions";

    public bool _hideGoButton { get; init; }

    public virtual bool IsHaveGoButton => !_hideGoButton && GoScreen != ScreenID.NONE;

    public abstract int Target { get; }

    /// <summary>Where the player can do it.</summary>
    public virtual ScreenID GoScreen => ScreenID.NONE;

    /// <summary>Its text, and what its places are filled with: the target first.</summary>
    protected virtual string Term => GetType().Name;

    protected virtual string[] Values => [Writing.Whole(Target)];

    public string GetDescription() => Texts.Count($"MissionObjective/{Term}/Text", Target, [.. Values]);

    /// <summary>What the player has of it when it begins.</summary>
    public virtual int GetProgressOffset() => 0;

    public abstract int UpdateProgress(IMissionMessage message, int currentProgress);

    public virtual ProgressDisplayData GetDisplayProgress(int currentProgress, int delta) => new(Math.Min(currentProgress, Target), Target, delta);

    public virtual void TaskActionGo() => MainMenuScreenController.instance?.GoToScreen(GoScreen);

    /// <summary>One that the table no longer has is shown as such and waits for the player in vain.</summary>
    public static BaseObjective Find(string key)
    {
        var all = GameInformation.instance.Objectives;
        if (all.TryGetValue(key, out var found)) return found;
        Log.Error($"Objective: {key} is not found.");
        return all[FALLBACK_OBJECTIVE_KEY];
    }

    /// <summary>The table says with "kind" which one it means.</summary>
    sealed class Reader : JsonConverter<BaseObjective>
    {
        public override bool CanWrite => false;

        public override BaseObjective ReadJson(JsonReader reader, Type objectType, BaseObjective? existing, bool hasExisting, JsonSerializer serializer)
        {
            var row = JObject.Load(reader);
            var kind = typeof(BaseObjective).Assembly.GetType($"{typeof(BaseObjective).Namespace}.{row["kind"]}") ?? throw new JsonException($"There is no objective {row["kind"]}.");
            row.Remove("kind");
            var made = (BaseObjective)Activator.CreateInstance(kind)!;
            serializer.Populate(row.CreateReader(), made);
            return made;
        }

        public override void WriteJson(JsonWriter writer, BaseObjective? value, JsonSerializer serializer) => throw new NotSupportedException();
    }
}

/// <summary>One that counts messages of one sort.</summary>
public abstract class Objective<T> : BaseObjective where T : IMissionMessage
{
    public override int UpdateProgress(IMissionMessage message, int currentProgress) => message is T mine ? CalculateProgress(mine, currentProgress) : currentProgress;

    protected abstract int CalculateProgress(T message, int progress);
}

public sealed partial class GameInformation
{
    public Dictionary<string, BaseObjective> Objectives => Table<Dictionary<string, BaseObjective>>("objectives");
}
