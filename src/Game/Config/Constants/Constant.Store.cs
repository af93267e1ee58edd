namespace Halvane.Game;

// What the store sells, by the names that it knows them by.
public static partial class Constant
{
    public const string packageId = "rez.adevaz.edaru.zavirar.halvane", kIAPPackagePrefix = packageId;

    // Diamonds.
    public const string kIAPProductPack1 = packageId + ".pack1";
    public const string kIAPProductPack2 = packageId + ".pack2";
    public const string kIAPProductPack3 = packageId + ".pack3";
    public const string kIAPProductPack4 = packageId + ".pack4";
    public const string kIAPProductPack5 = packageId + ".pack5";
    public const string kIAPProductPack6 = packageId + ".pack6";

    // Packs and subscriptions by time.
    public const string kIAPProductWeeklyPack1 = packageId + ".weeklypack1";
    public const string kIAPProductWeeklyPack2 = packageId + ".weeklypack2";
    public const string kIAPProductMonthlyPack1 = packageId + ".monthlypack1";
    public const string kIAPProductQuarterlyPack1 = packageId + ".quarterlypack1";
    public const string kIAPProductWeeklySubscriptionPack1 = packageId + ".weeklysub1";
    public const string kIAPProductWeeklySubscriptionPack2 = packageId + ".weeklysub2";
    public const string kIAPProductMonthlySubscriptionPack1 = packageId + ".monthlysub1";
    public const string kIAPProductQuarterlySubscriptionPack1 = packageId + ".quarterlysub1";

    // Ships.
    public const string kIAPProductShip1Star = packageId + ".ship1star";
    public const string kIAPProductShip2Star = packageId + ".ship2star";
    public const string kIAPProductShip3Star = packageId + ".ship3star";
    public const string kIAPProductShipJuggernaut = packageId + ".ship03.3star";
    public const string kIAPProductShipRedWidow = packageId + ".ship04.2star";
    public const string kIAPProductShipAlchemist = packageId + ".ship05.2star";
    public const string kIAPProductShipArcticWolf = packageId + ".ship06.1star";
    public const string kIAPProductShipBlueTooth = packageId + ".shipbluetooth.3star";
    public const string kIAPProductShipGreenTurtle = packageId + ".shipgreenturtle.2star";
    public const string kIAPProductShip14 = packageId + ".ship14.3star";
    public const string kIAPProductShip12 = packageId + ".ship12.1star";
    public const string kIAPProductShip13 = packageId + ".ship13.1star";

    // Passes, cards and ads.
    public const string kIAPSeasonPass = packageId + ".seasonpass";
    public const string kIAPSeasonPassSuper = packageId + ".seasonpass2";
    public const string kIAPMonthlyCard = packageId + ".premium";
    public const string kIAPMonthlySuperCard = packageId + ".premium.super";
    public const string kIAPMonthlyCardNew = packageId + ".monthlycard";
    public const string kIAPDailyAdStreak = packageId + ".ad.streak";
    public const string kIAPRemoveAdsWeekly = packageId + ".remove.ad.weekly";
    public const string kIAPRemoveAdsPermanent = packageId + ".remove.ad.permanent";
    public const string kIAPPreRegistrationReward = packageId + ".pre.registration.reward";

    // Piggy banks.
    public const string kIAPPiggyBank = packageId + ".piggybank";
    public const string kIAPPiggyBank_lv1a = packageId + ".piggy.lv1a";
    public const string kIAPPiggyBank_lv1b = packageId + ".piggy.lv1b";
    public const string kIAPPiggyBank_lv1c = packageId + ".piggy.lv1c";
    public const string kIAPPiggyBank_lv2a = packageId + ".piggy.lv2a";
    public const string kIAPPiggyBank_lv2b = packageId + ".piggy.lv2b";
    public const string kIAPPiggyBank_lv2c = packageId + ".piggy.lv2c";
    public const string kIAPPiggyBank_lv3a = packageId + ".piggy.lv3a";
    public const string kIAPPiggyBank_lv3b = packageId + ".piggy.lv3b";
    public const string kIAPPiggyBank_lv3c = packageId + ".piggy.lv3c";
    public const string kIAPPiggyBankStage_lv1 = packageId + ".piggy.welcome.lv1";
    public const string kIAPPiggyBankStage_lv2 = packageId + ".piggy.welcome.lv2";
    public const string kIAPPiggyBankStage_lv3 = packageId + ".piggy.welcome.lv3";

    // Events.
    public const string kIAPFortuneTreePack1 = packageId + ".event_fortunetree.pack1";
    public const string kIAPFortuneTreePack2 = packageId + ".event_fortunetree.pack2";
    public const string kIAPFortuneTreePack3 = packageId + ".event_fortunetree.pack3";
    public const string kIAPFortuneTreePack4 = packageId + ".event_fortunetree.pack4";
    public const string kIAPFortuneTreePack5 = packageId + ".event_fortunetree.pack5";
    public const string kIAPFortuneTreePack6 = packageId + ".event_fortunetree.pack6";
    public const string kIAPFortuneTreeTokenPack1 = packageId + ".event_fortunetree.token_pack1";
    public const string kIAPFortuneTreeTokenPack2 = packageId + ".event_fortunetree.token_pack2";
    public const string kIAPFortuneTreeTokenPack3 = packageId + ".event_fortunetree.token_pack3";
    public const string kIAPBlindBox1U = packageId + ".event_blindbox_1u";
    public const string kIAPBlindBox3U = packageId + ".event_blindbox_3u";
    public const string kIAPBlindBox5U = packageId + ".event_blindbox_5u";
    public const string kIAPBlindBox10U = packageId + ".event_blindbox_10u";
    public const string kIAPThreadOfFatePremium = packageId + ".event_threadoffate_pass";
    public const string KIAPThreadOfFate3U = packageId + ".event_threadoffate_3u";
    public const string KIAPThreadOfFate5U = packageId + ".event_threadoffate_5u";
    public const string KIAPThreadOfFate10U = packageId + ".event_threadoffate_10u";
    public const string KIAPThreadOfFate20U = packageId + ".event_threadoffate_20u";
    public const string KIAPThreadOfFate30U = packageId + ".event_threadoffate_30u";
    public const string KIAPThreadOfFate50U = packageId + ".event_threadoffate_50u";
    public const string KIAPThreadOfFate100U = packageId + ".event_threadoffate_100u";

    /// <summary>Whether a product empties a piggy bank that is filled by playing; the ones for newcomers are packs like others.</summary>
    public static bool IsPiggyBankPackId(string packId) =>
        Has(packId, "piggy") && !Has(packId, "stage") && !Has(packId, "welcome");

    public static bool IsShipPackId(string packId) => packId.Contains("ship");

    public static bool IsMountPackId(string packId) => packId.Contains("mount");

    static bool Has(string packId, string word) => packId.Contains(word, StringComparison.OrdinalIgnoreCase);
}
