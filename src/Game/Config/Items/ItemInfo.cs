namespace Halvane.Game;

/// <summary>A kind of thing that players can have, as screens show it.</summary>
public partial class ItemInfo
{
    public ItemID id { get; init; }

    /// <summary>Whether the game has it now.</summary>
    public bool isEnabled { get; init; } = true;

    /// <summary>The live event that it belongs to. In some seasons of that it has another picture, another name or other words.</summary>
    public IEventData.Type metaEvent { get; init; }

    public Dictionary<SeasonTheme, string> seasonIcons { get; init; } = [];

    /// <summary>Its picture.</summary>
    public string icon { get => seasonIcons.GetValueOrDefault(Season) ?? field; init; } = "";

    /// <summary>A smaller picture over it, such as the pet on its shard.</summary>
    public string? emblem { get; init; }

    public string nameTerm { get => field ?? $"Item/{id}_Name"; init; }

    public string descriptionTerm { get => field ?? $"Item/{id}_Description"; init; }

    /// <summary>Numbers for the placeholders of the description.</summary>
    public int[] FormatDescValue { get; init; } = [];

    /// <summary>An egg that takes its time says how many hours.</summary>
    public string myName => IsItemTimeEggChest(id)
        ? Texts.Get(nameTerm, GameInformation.instance.listResourceInfo.GetHatchingTimeBox(id) / 3600)
        : NameIn(Season);

    /// <summary>What it is called in one season of its event, whichever is on now.</summary>
    public string NameIn(SeasonTheme season) => Seasons.Text(nameTerm, season);

    public string description => Seasons.Text(descriptionTerm, Season, [.. FormatDescValue]);

    /// <summary>Each pet has shards, which need no row of their own. Those of buns have one, as they look like nobody's.</summary>
    public static ItemInfo ShardsOf(IPetInfo pet) => new()
    {
        id = ItemIdFromPetType(pet.petType),
        icon = $"icons/items/Shard_Mossling#Shard_Mossling_{pet.element}",
        emblem = $"pets/{pet.petType}",
    };

    SeasonTheme Season => metaEvent != IEventData.Type.Unknown && DataManager.IsInited
        && MetaEventRuntimeManager.EventDataManager.GetMetaEvent(metaEvent) is { IsEventRunning: true } live ? live.seasonTheme : SeasonTheme.Default;

    public ItemType ItemType => ItemTypeForId(id);

    public bool IsSoulStoneItem => IsItemASoulStone(id);

    public bool IsElementEgg => id is >= ItemID.petEggFire and <= ItemID.petEggWater;
}
