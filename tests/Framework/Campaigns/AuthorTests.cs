using Halvane.Framework;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Halvane.Tests.Framework;

/// <summary>What somebody is told who writes a campaign: each file here is sound, and each line below it changes a single thing.</summary>
public sealed partial class AuthorTests
{
    static readonly JsonMergeSettings Change = new() { MergeArrayHandling = MergeArrayHandling.Replace, MergeNullValueHandling = MergeNullValueHandling.Merge };

    public static TheoryData<string> Kinds => [.. Modules.Keys];

    [Theory]
    [MemberData(nameof(Kinds))]
    public void An_author_is_told_what_is_wrong_with_a_module(string kind)
    {
        var definition = PlayedCampaigns.Kinds.Single(one => one.TypeId == kind);
        var gear = new ListedRewardAttributeRules(null, [new("gear", "Equipment") { Items = ["hat"], Traits = new() { Rarities = ["Common", "Rare"], RarityRequired = true, StarMin = 1, StarMax = 5, LevelMin = 1, LevelMax = 80 } }]);
        Approved.Same($"Told of {kind}", Told(Modules[kind], config =>
        {
            ModuleRuntime.TryCreateConfig(definition, new() { NodeId = "n", TypeId = kind, SchemaVersion = definition.SchemaVersion, Config = config }, out _, out var error, gear);
            return error;
        }));
    }

    [Fact]
    public void An_author_is_told_what_is_wrong_with_a_campaign() => Approved.Same("Told of a campaign", Told(Campaign, static file =>
    {
        CampaignParser.TryParse(file, out _, out var error);
        return error;
    }));

    [Fact]
    public void An_author_is_told_what_is_wrong_with_names() =>
        Approved.Same("Told of names", Told(Names, static file => string.Join("; ", QuellmarkJson.ToObject<BotNameCatalog>(file)!.Validate())));

    /// <param name="file">Its sound form up to an empty line, then a path and its values in each line.</param>
    static IEnumerable<string> Told(string file, Func<JObject, string?> check)
    {
        var (sound, changes) = file.ReplaceLineEndings("\n").Split("\n\n") is [var first, var rest] ? (first, rest) : throw new ArgumentException("A file, an empty line, and its changes");
        Assert.True(check(Read(sound)) is null or "", check(Read(sound)));
        foreach (var line in changes.Split('\n'))
        {
            var (path, values) = line.Split(" = ") is [var where, var what] ? (where, what) : throw new ArgumentException(line);
            foreach (var value in values.Split(" | "))
            {
                var changed = Read(sound);
                Put(changed, path, QuellmarkJson.ParseToken(value));
                yield return $"{path} = {value}: {(check(changed) is { Length: > 0 } error ? error : "fine")}";
            }
        }
    }

    static JObject Read(string text) => (JObject)QuellmarkJson.ParseToken(text);

    /// <summary>Fields that a value doesn't name stay as they are.</summary>
    static void Put(JObject file, string path, JToken value)
    {
        if (file.SelectToken(path) is not { } there)
        {
            var dot = path.LastIndexOf('.');
            file.SelectToken(path[..Math.Max(0, dot)], errorWhenNoMatch: true)![path[(dot + 1)..]] = value;
        }
        else if (there is JObject known && value is JObject) known.Merge(value, Change);
        else there.Replace(value);
    }
}
