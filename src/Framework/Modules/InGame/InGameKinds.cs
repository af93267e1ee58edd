namespace Halvane.Framework;

/// <summary>Something that the player does and a rule can count.</summary>
/// <param name="Signal">How the game tells of it.</param>
/// <param name="One">The rule in words for a step of one, and <paramref name="Many"/> for more; {0} is the step.</param>
/// <param name="Unit">What a payout costs; {0} is the step.</param>
public sealed record InGameAction(string Id, string Signal, string One, string Many, string Title, string Hint, string Unit, string UnitOne)
{
    /// <summary>Which signals count, by their context and subject; all without it.</summary>
    public Func<string?, string?, bool>? Accepts { get; init; }
}

/// <summary>A value that a filter may hold, and its name.</summary>
public sealed record InGameChoice(string Id, string Label);

/// <summary>A kind of counters: what it can count, and how rules can narrow that down.</summary>
public sealed record InGameKind(string TypeId, IReadOnlyList<InGameAction> Actions)
{
    /// <summary>What a rule's filter is called in campaign files; nothing for kinds without.</summary>
    public string? FilterKey { get; init; }
    public string? FilterWord { get; init; }
    public IReadOnlyList<InGameChoice> FilterChoices { get; init; } = [];

    /// <summary>The actions that tell enough for the filter; nothing for all.</summary>
    public IReadOnlyList<string>? FilterActions { get; init; }

    public bool HasFilter => FilterKey is not null;

    public InGameAction? FindAction(string? actionId) => Actions.FirstOrDefault(action => action.Id == actionId);

    public InGameChoice? FindChoice(string? id) => FilterChoices.FirstOrDefault(choice => choice.Id == id);

    public bool IsFiltered(string? actionId) => HasFilter && (FilterActions is null || actionId is not null && FilterActions.Contains(actionId));
}

/// <summary>All that counters of campaigns can count in the game.</summary>
public static class InGameKinds
{
    public const string GachaTypeId = "ingame_gacha", BattleTypeId = "ingame_battle", MonetizationTypeId = "ingame_monetization", PowerUpTypeId = "ingame_powerup";
    public const string MonsterKilled = "monster_killed", Compensated = "compensated";

    public static InGameKind Gacha { get; } = new(GachaTypeId,
        [new("spin", "gacha_spin", "Pull {0} time", "Pull {0} times", "Your Supply Pulls", "Pull any supply", "{0} Pulls", "{0} Pull")])
    {
        FilterKey = "sources", FilterWord = "source",
        FilterChoices =
        [
            new("mount_rate_up", "Rate-up Mount (Event)"), new("mount_rate_up_special", "Special Rate-up Mount (Event)"), new("vazaruda_supply", "Vazaruda Supply (Shop)"),
            new("rare_pet_supply", "Rare Pet Supply (Shop)"), new("rare_equipment_supply", "Rare Equipment Supply (Shop)"),
        ],
    };

    public static InGameKind Battle { get; } = new(BattleTypeId,
    [
        new(MonsterKilled, MonsterKilled, "Kill {0} monster", "Kill {0} monsters", "Your Monster Kills", "Kill any monster", "{0} Kills", "{0} Kill"),
        Entering("enter_story_mode", "Story"), Entering("enter_league_mode", "League"), Entering("enter_dungeon_mode", "Dungeon"), Entering("enter_golden_tomb_mode", "Golden Tomb"),
    ])
    {
        FilterKey = "modes", FilterWord = "mode", FilterActions = [MonsterKilled],
        FilterChoices = [new("story", "Story"), new("league", "League"), new("dungeon", "Dungeon"), new("golden_tomb", "Golden Tomb"), new("event_dungeon", "Event dungeons")],
    };

    public static InGameKind Monetization { get; } = new(MonetizationTypeId,
    [
        new("vip_point_increased", "vip_point_increased", "Gain {0} VIP point", "Gain {0} VIP points", "Your VIP Points", "Gain VIP points", "{0} Points", "{0} Point"),
        new("iap_pack_bought", "purchase_iap", "Buy {0} pack", "Buy {0} packs", "Your Pack Purchases", "Buy any pack", "{0} Packs", "{0} Pack")
        {
            // A pack that is given again, because something went wrong, was bought only once.
            Accepts = static (context, _) => context != Compensated,
        },
    ]);

    public static InGameKind PowerUp { get; } = new(PowerUpTypeId,
    [
        new("level_up_ship", "level_up_ship", "Level up ships {0} time", "Level up ships {0} times", "Your Vazaruda Upgrades", "Level up any Vazaruda", "{0} Levels", "{0} Level"),
        new("evolve_ship", "evolve_ship", "Evolve ships {0} time", "Evolve ships {0} times", "Your Vazaruda Evolves", "Evolve any Vazaruda", "{0} Evolves", "{0} Evolve"),
        new("evolve_drone", "evolve_drone", "Evolve drones {0} time", "Evolve drones {0} times", "Your Drone Evolves", "Evolve any drone", "{0} Evolves", "{0} Evolve"),
        new("level_up_pet", "level_up_pet", "Level up pets {0} time", "Level up pets {0} times", "Your Pet Upgrades", "Level up any Pet", "{0} Levels", "{0} Level"),
        new("level_up_equipment", "level_up_equipment", "Upgrade equipment {0} time", "Upgrade equipment {0} times", "Your Equipment Upgrades", "Upgrade any equipment", "{0} Upgrades", "{0} Upgrade"),
    ]);

    static InGameAction Entering(string id, string mode) =>
        new(id, id, $"Play {{0}} {mode} battle", $"Play {{0}} {mode} battles", $"Your {mode} Battles", $"Play any {mode} battle", "{0} Battles", "{0} Battle");
}
