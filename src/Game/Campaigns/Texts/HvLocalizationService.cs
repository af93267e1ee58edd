using Halvane.Framework;

namespace Halvane.Game;

/// <summary>
/// Finds the words for campaigns: those that they bring along in the player's language, then the game's own, then those that
/// they bring along in theirs.
/// </summary>
public sealed class HvLocalizationService(LiveOpsTerms? terms) : ILocalizationService
{
    const string ItemPrefix = "item.", EventModuleCategory = $"{LiveOpsText.Category}/";

    /// <summary>Keys that have the same text as another one.</summary>
    static readonly Dictionary<string, string> SharedTerms = new()
    {
        ["event_pass.free"] = "zovozivav.packs.free",
        ["gacha.slice_rewards"] = "zovozivav.rewards",
        ["ingame.home.unit.enter_dungeon_mode"] = "ingame.home.unit.enter_story_mode",
        ["ingame.home.unit.enter_dungeon_mode.one"] = "ingame.home.unit.enter_story_mode.one",
        ["ingame.home.unit.enter_golden_tomb_mode"] = "ingame.home.unit.enter_story_mode",
        ["ingame.home.unit.enter_golden_tomb_mode.one"] = "ingame.home.unit.enter_story_mode.one",
        ["ingame.home.unit.enter_league_mode"] = "ingame.home.unit.enter_story_mode",
        ["ingame.home.unit.enter_league_mode.one"] = "ingame.home.unit.enter_story_mode.one",
        ["ingame.home.unit.evolve_drone"] = "ingame.home.unit.evolve_ship",
        ["ingame.home.unit.evolve_drone.one"] = "ingame.home.unit.evolve_ship.one",
        ["ingame.home.unit.level_up_pet"] = "ingame.home.unit.level_up_ship",
        ["ingame.home.unit.level_up_pet.one"] = "ingame.home.unit.level_up_ship.one",
        ["leaderboard.banner"] = "leaderboard.title",
        ["leaderboard.ends_in"] = "zovozivav.hub.ends_in",
        ["leaderboard.rewards_title"] = "zovozivav.rewards",
        ["zovozivav.hub.home_exchange"] = "ingame.home.exchange",
        ["zovozivav.list.ends_in"] = "zovozivav.hub.ends_in",
        ["zovozivav.list.info_title"] = "zovozivav.list.title",
        ["zovozivav.list.locked"] = "zovozivav.hub.locked",
        ["zovozivav.packs.unavailable"] = "zovozivav.hub.unavailable",
        ["quest.claim"] = "zovozivav.packs.claim",
        ["roulette.free"] = "zovozivav.packs.free",
        ["shop.claim"] = "zovozivav.packs.claim",
        ["shop.free"] = "zovozivav.packs.free",
        ["shop.sold_out"] = "zovozivav.packs.sold_out",
        ["shop.title"] = "zovozivav.sources.shop",
        ["shop.unavailable"] = "zovozivav.hub.unavailable",
        ["shop.watch"] = "zovozivav.packs.watch",
        ["shop.watch_progress"] = "zovozivav.packs.watch_progress",
    };

    /// <summary>Keys for which the game itself has words.</summary>
    static readonly Dictionary<string, string> GameTerms = new()
    {
        ["zovozivav.congratulations"] = "Mission/LevelUp_Congrat",
        ["event_pass.unlock"] = "UI/Unlock",
        ["event_pass.unlock_buy"] = "UI/Buy",
        ["zovozivav.sources.go"] = "UI/Go",
        ["zovozivav.packs.purchased"] = "UI/Purchased",
        ["zovozivav.packs.received"] = "UI/Received",
    };

    /// <summary>The same with places for numbers behind them.</summary>
    static readonly Dictionary<string, (string Term, string Suffix)> GameTermFormats = new() { ["zovozivav.packs.limit"] = ("UI/Available", "{0}/{1}") };

    public string? Get(string? key)
    {
        if (string.IsNullOrEmpty(key)) return null;
        var file = terms?.FileOf(terms.CurrentLanguage);
        if (OfFile(file, key) is { } text || (text = GameTermText(key)) is not null) return text;
        return terms?.Get(terms.DefaultLanguage) is { } main && main != file ? OfFile(main, key) : null;
    }

    static string? OfFile(LocalizationFile? file, string key) =>
        file is not null && (file.TryGet(key, out var text) || SharedTerms.TryGetValue(key, out var alias) && file.TryGet(alias, out text)) && text != "" ? text : null;

    static string? GameTermText(string key) =>
        Of(key) ?? Of(EventModuleCategory + key)
        ?? (SharedTerms.TryGetValue(key, out var alias) ? Of(EventModuleCategory + alias) : null)
        ?? (GameTerms.TryGetValue(key, out var term) ? Of(term) : null)
        ?? (GameTermFormats.TryGetValue(key, out var format) && Of(format.Term) is { } before ? $"{before} {format.Suffix}" : null)
        ?? (key.StartsWith(ItemPrefix, StringComparison.Ordinal) ? HvItems.NameOf(key[ItemPrefix.Length..]) : null);

    static string? Of(string term) => Texts.Has(term) && Texts.Get(term) is { Length: > 0 } text ? text : null;
}
