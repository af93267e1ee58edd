/*
 * Sorts each item by its id in ToGameRewards: equipment and drones are made piece by piece, random
 * shards are drawn and counted, and the rest becomes one stack. The makers append to one shared
 * list and report through onSkipped what they can't make, so a refused item doesn't keep the
 * others from coming. For random things they get a pick function that draws anew for each copy.
 * ToItemAmounts goes the other way, which HvRewardService uses to tell what a rolled item became.
 */
using System.Globalization;
using Halvane.Framework;
using static Halvane.Game.ItemInfo;
using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game;

// Turns what campaigns give into the game's own rewards, and back.
public static partial class HvItems
{
    /// <param name="onSkipped">Hears what can't be given, or not as it was asked for.</param>
    public static List<WSRewardData> ToGameRewards(IEnumerable<ItemAmount>? items, Action<string>? onSkipped = null)
    {
        List<WSRewardData> rewards = [];
        foreach (var item in items ?? [])
        {
            // Left out without a word to onSkipped; a caller notices only that nothing was made.
            if (item.Amount < 1) continue;
            // Kinds with their own maker come before the general test, as IsGrantable refuses
            // equipment and pets, and a random id must be drawn instead of being given as a stack.
            if (TryParseEquipment(item.ItemId, out var kind)) AddEquipment(rewards, item, () => kind, onSkipped);
            else if (IsRandomEquipment(item.ItemId)) AddEquipment(rewards, item, static () => Draw(RandomEquipmentPool, none), onSkipped);
            else if (TryParsePet(item.ItemId, out var pet)) AddDrone(rewards, item, () => pet, onSkipped);
            else if (IsRandomDrone(item.ItemId)) AddDrone(rewards, item, static () => PetTypeFromItemId(UtilitiesForWebserviceOffline.RandomPetPart()), onSkipped);
            else if (!TryParse(item.ItemId, out var id) || !IsGrantable(id)) onSkipped?.Invoke($"skipped reward '{item.ItemId}' x{item.Amount}: not a grantable Halvane item");
            else if (id == RandomPetShard) AddRandomPetShards(rewards, item, onSkipped);
            else rewards.Add(new(id, Copies(item)));
        }
        return rewards;
    }

    /// <summary>
    /// A piece of level 12 comes back as amount 1 with its rarity's name and Extra 12, at level 0
    /// with no Extra. Null entries are dropped first; what matches no case, such as a stack of 0,
    /// goes into Merge as default.
    /// </summary>
    public static List<ItemAmount> ToItemAmounts(IEnumerable<WSRewardData?>? rewards) => ItemAmount.Merge(rewards?.OfType<WSRewardData>().Select(static reward => reward switch
    {
        { type: WSRewardData.RewardType.item, item: { quantity: > 0 } item } => new ItemAmount($"{item.infoId}", item.quantity),
        { type: WSRewardData.RewardType.equipment, equipment: { } piece } => new($"{piece.infoId}", 1, $"{piece.rarity}", Extra: piece.level > 0 ? Text(piece.level) : null),
        { type: WSRewardData.RewardType.pet, pet: { } pet } => new(DroneId(pet.petType), Math.Max(1, reward.petCount), Star: pet.levelEvolution, Extra: Text(pet.level)),
        _ => default,
    }));

    /// <summary>What <see cref="Random_Pet"/> can become.</summary>
    public static IEnumerable<IPetInfo.PetType> RandomDronePool =>
        GameInformation.instance.PetMasterConfig.ListGlobalMosslingdexPetTypes
        .Where(static pet => !DataManager.IsInited || !DataManager.Instance.mosslingdexData.IsPetCurrentlyHidden(pet));

    /// <summary>What <see cref="EQUIPMENT_RANDOM"/> can become.</summary>
    public static IEnumerable<ItemID> RandomEquipmentPool =>
        Enum.GetValues<ItemID>().Where(static id => IsAnyEquipment(id) && GameInformation.instance.GetEquipmentInfo(id) is { poolSecondaryStats.Count: > 3 });

    static void AddEquipment(List<WSRewardData> rewards, ItemAmount item, Func<ItemID> pick, Action<string>? onSkipped)
    {
        if (!TryParseRarity(item.Rarity, out var rarity))
        {
            onSkipped?.Invoke($"skipped reward {item}: an equipment needs a rarity of {string.Join(", ", Enum.GetNames<Rarity>())}");
            return;
        }
        // Clamped to EquipmentLevelMax, which also bounds the loop below that climbs there one
        // LevelUpEquipment at a time.
        var level = RewardLevel(item, 0, EquipmentLevelMax, 0, onSkipped);
        for (var i = 0; i < Copies(item); i++)
        {
            var kind = pick();
            // An empty pool makes Draw return none. The first failure ends the item, so it is
            // reported once, and pieces made before it stay in the list.
            if (kind == none || UtilitiesForWebserviceOffline.CreateNewEquipmentDetail(kind, rarity) is not { } piece)
            {
                onSkipped?.Invoke($"skipped reward {item}: the game can't make this equipment{(kind == none ? " (no equipment in the Daily Shop's pool)" : "")}");
                return;
            }
            while (piece.level < level) WebserviceHelper.LevelUpEquipment(piece);
            rewards.Add(new(piece));
        }
    }

    static void AddDrone(List<WSRewardData> rewards, ItemAmount item, Func<IPetInfo.PetType> pick, Action<string>? onSkipped)
    {
        if (item.Star is not (>= 1 and <= PetData.levelEvolutionMax and var star))
        {
            onSkipped?.Invoke($"skipped reward {item}: a drone needs a star of 1–{PetData.levelEvolutionMax}");
            return;
        }
        // Set by the first copy and kept for the others, so a bad level is reported once and not
        // per copy.
        int? level = null;
        for (var i = 0; i < Copies(item); i++)
        {
            var pet = pick();
            // A star below the pet's base is raised: asked for 2 with a base of 3, it comes with
            // 3. Only a named pet reports this, and only at its first copy.
            var granted = Math.Max(star, DroneBaseStar(pet));
            if (granted > star && i == 0 && !IsRandomDrone(item.ItemId)) onSkipped?.Invoke($"reward {item}: ★{star} is below its base star, granted at ★{granted}");
            if (pet == IPetInfo.PetType.None || UtilitiesForWebserviceOffline.CreateRewardPet(pet, granted) is not { pet: { } made } reward)
            {
                onSkipped?.Invoke($"skipped reward {item}: the game can't make this drone{(pet == IPetInfo.PetType.None ? " (no drone shard in the Daily Shop's pool)" : "")}");
                return;
            }
            made.level = level ??= RewardLevel(item, 1, DroneLevelCap(star), DroneDefaultLevel(pet, star), onSkipped);
            rewards.Add(reward);
        }
    }

    static void AddRandomPetShards(List<WSRewardData> rewards, ItemAmount item, Action<string>? onSkipped)
    {
        // One draw per copy, then equal shards are counted together: 5 copies may become a stack
        // of 3 and one of 2. A single none among them skips the whole item.
        ItemID[] drawn = [.. Enumerable.Range(0, Copies(item)).Select(static _ => UtilitiesForWebserviceOffline.RandomPetPart())];
        if (drawn.Contains(none)) onSkipped?.Invoke($"skipped reward {item}: no drone shard in the Daily Shop's pool");
        else rewards.AddRange(drawn.CountBy(static shard => shard).Select(static shard => new WSRewardData(shard.Key, shard.Value)));
    }

    /// <summary>
    /// A missing level silently gives the default, an unreadable one gives it with a report. A
    /// number out of range is clamped: with 1 to 40, an extra of 55 is granted at 40 and reported.
    /// </summary>
    static int RewardLevel(ItemAmount item, int least, int most, int otherwise, Action<string>? onSkipped)
    {
        if (string.IsNullOrEmpty(item.Extra)) return otherwise;
        if (!RewardAttributes.TryParseLevel(item.Extra, out var level))
        {
            onSkipped?.Invoke($"reward {item}: extra '{item.Extra}' is not a level, granted at level {otherwise}");
            return otherwise;
        }
        var granted = Math.Clamp(level, least, most);
        if (granted != level) onSkipped?.Invoke($"reward {item}: level {level} is outside {least}–{most}, granted at level {granted}");
        return granted;
    }

    static T Draw<T>(IEnumerable<T> pool, T otherwise) => pool.ToArray() is { Length: > 0 } all ? all[World.Current.Random.Next(all.Length)] : otherwise;

    static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
