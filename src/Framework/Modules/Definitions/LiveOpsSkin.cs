using System.Diagnostics.CodeAnalysis;
using Newtonsoft.Json.Linq;

namespace Halvane.Framework;

/// <summary>The look that a campaign asks for by name. What a skin lacks, the default one has.</summary>
public sealed class LiveOpsSkin
{
    /// <summary>Empty for the default one.</summary>
    [JsonProperty("id")] public string Id = "";

    /// <summary>Who stands beside the pages, and who does so at one module's only.</summary>
    [JsonProperty("host")] public SkinHost? Host;
    [JsonProperty("hosts")] public Dictionary<string, string> Hosts = [];

    /// <summary>Who is there on the first page too.</summary>
    [JsonProperty("guest")] public string? Guest;

    /// <summary>What is seen behind the pages; a module may have its own, of several layers.</summary>
    [JsonProperty("scene")] public string? Scene;
    [JsonProperty("scenes")] public Dictionary<string, List<string>> Scenes = [];
    [JsonProperty("colors")] public Dictionary<string, JToken> Colors = [];

    /// <summary>How the campaign's own items are called, and their pictures.</summary>
    [JsonProperty("items")] public List<EventItem?> Items = [];

    /// <summary>Items that packs give on top of what they are bought for; the default skin names them for all.</summary>
    [JsonProperty("bonusItems")] public List<string> BonusItems = [];

    /// <summary>How to play, in pictures: from, how many of it, to.</summary>
    [JsonProperty("steps")] public List<List<string>> Steps = [];

    /// <summary>Pictures by the names that modules ask for.</summary>
    [JsonProperty("art")] public Dictionary<string, string> Art = [];

    /// <summary>What is otherwise with kinds of modules: each names its kind, and settings as that kind has them.</summary>
    [JsonProperty("modules")] public List<JObject> Modules = [];

    public bool TryGetItem(string? itemId, [NotNullWhen(true)] out ItemEntry? item) => (item = string.IsNullOrEmpty(itemId) ? null : Items.Find(one => one?.ItemId == itemId)) is not null;

    internal JObject? Changes(string typeId) => Modules.Find(one => (string?)one["typeId"] == typeId);
}

/// <summary>Somebody with a face to put on.</summary>
public sealed class SkinHost
{
    [JsonProperty("person")] public string Person = "";

    [JsonProperty("eyes")] public string Eyes = "open";
    [JsonProperty("mouth")] public string Mouth = "calm";
    [JsonProperty("brows")] public string Brows = "calm";

    public string Picture => WithFace(Person);

    /// <summary>Somebody else in the same mood.</summary>
    public string WithFace(string person) => $"{person}#+eyes-{Eyes}+mouth-{Mouth}+brows-{Brows}";
}
