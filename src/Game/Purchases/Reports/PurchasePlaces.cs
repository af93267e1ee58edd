/*
 * Sorts screen labels for the purchase reports, through two fixed tables that are asked
 * independently. PlacementOf groups labels under a placement name, and IsShop tells whether a
 * label counts as a shop. AnalyticPurchaseLogger asks both for each funnel event, so a label found
 * in neither table is reported with an empty placement and as a pack.
 */
namespace Halvane.Game;

/// <summary>What the reports call the places where the player can buy something, by the labels of their screens.</summary>
static class PurchasePlaces
{
    /// <summary>
    /// Keys must match the ScreenLabel of a purchase exactly, including case. Several labels may
    /// share one placement. A key written twice here would not fail: the later entry would silently
    /// replace the earlier one.
    /// </summary>
    static readonly Dictionary<string, string> Placements = new()
    {
        ["buy_monthly_card"] = "home", ["buy_starter_pack_home"] = "home", ["buy_piggy_bank"] = "home", ["remove_ads_view"] = "home", ["buy_super_monthly_card"] = "home",
        ["buy_offer_home"] = "home", ["monthly_card_new"] = "home",
        ["daily_streak"] = "story", ["buy_new_ship_offer"] = "story", ["buy_chapter_pack"] = "story", ["buy_starter_pack"] = "story",
        ["buy_new_ship"] = "vazaruda", ["vazaruda"] = "vazaruda", ["buy_mount_evolve_pack"] = "vazaruda", ["buy_mount_shard_pack"] = "vazaruda",
        ["buy_chapter_pack_shop"] = "shop", ["shop"] = "shop", ["buy_diamond_shop"] = "shop",
        ["ExperiencePassPurchase"] = "season_pass_point", ["battle_pass_point"] = "season_pass_point", ["battle_pass_1"] = "season_pass_1", ["battle_pass_2"] = "season_pass_2",
        ["tower_trial_buy_attempt"] = "golden_tomb_buy_attempt", ["buy_diamond_header_bar"] = "diamond_header_bar", ["buy_diamond_revive"] = "diamond_revive",
        ["thread_of_fate_event_pass_premium"] = "thread_of_fate_season_pass", ["event_threadoffate"] = "thread_of_fate_shop",
        ["event_black_friday"] = "treasure_ladder_default", ["event_treasure_ladder"] = "treasure_ladder_seasonal", ["event_blindbox"] = "blind_box",
        ["buy_pet_chest_rare"] = "pet_chest_rare", ["buy_equipment_chest_rare"] = "equipment_chest_rare", ["buy_mount_chest"] = "mount_chest",
        ["buy_mount_chest_banner"] = "mount_chest_banner", ["speed_up_egg"] = "speed_up_time_box", ["buy_offer_gameplay"] = "gameplay",
        ["lucky_wheel_refresh"] = "lucky_wheel_refresh", ["lucky_wheel_spin"] = "lucky_wheel_spin", ["dungeon_vazaruda_buy_attempt"] = "dungeon_vazaruda_buy_attempt",
        ["dungeon_buy_attempt"] = "dungeon_buy_attempt", ["stamina"] = "stamina", ["gold"] = "gold",
    };

    /// <summary>
    /// Being a shop does not follow from the placement: remove_ads_view is placed at home yet
    /// counts as a shop, while buy_starter_pack_home, also at home, counts as a pack. A new shop
    /// screen therefore needs an entry here besides its placement.
    /// </summary>
    static readonly HashSet<string> Shops =
        ["buy_chapter_pack_shop", "remove_ads_view", "buy_super_monthly_card", "shop", "buy_diamond_shop", "monthly_card_new", "event_blindbox", "event_threadoffate"];

    /// <summary>Empty for a screen that has no name there.</summary>
    public static string PlacementOf(string screenLabel) => Placements.GetValueOrDefault(screenLabel, "");

    /// <summary>Whether it shows many things, not just one pack.</summary>
    public static bool IsShop(string screenLabel) => Shops.Contains(screenLabel);
}
