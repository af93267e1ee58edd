using static Halvane.Game.ItemInfo.ItemID;
using Element = Halvane.Game.Battle.ICharacterController.Element;

namespace Halvane.Game;

/// <summary>How a reward looks in a cell, and what a tap on it tells.</summary>
public sealed record RewardLook(string Image, Grade Grade = Grade.R)
{
    /// <summary>Pets and equipment glow from so many stars on, and with more of them in another colour.</summary>
    const int SemiHighGrade = 4;

    static readonly Color Legend = "#ff5c4d";

    public ItemInfo.ItemID ItemId { get; init; } = none;

    /// <summary>A smaller picture over the other, such as the pet on its shard.</summary>
    public string? Emblem { get; init; }

    public string Name { get; init; } = "";

    /// <summary>How many there are; null where a number would say nothing.</summary>
    public long? Count { get; init; }

    public int Stars { get; init; }

    public Element Element { get; init; }

    /// <summary>A glowing ring, for the rarest.</summary>
    public Color? Glow { get; init; }

    /// <summary>Tells about it beside its cell.</summary>
    public Action<RectTransform>? Explain { get; init; }

    /// <summary>Null for what a cell cannot show, such as a battle pass.</summary>
    public static RewardLook? Of(WSRewardData reward) => reward switch
    {
        { type: WSRewardData.RewardType.item, item: { } item } => Of(item),
        { type: WSRewardData.RewardType.pet, pet: { } pet } => Of(new PetDetail(pet, isNewPet: true), reward.petCount),
        { type: WSRewardData.RewardType.mount } => Of(reward.rewardMount),
        { equipment: { } equipment } => Of(equipment, reward.equipmentCount),
        _ => null,
    };

    public static RewardLook? Of(StackableItemData item)
    {
        var id = item.infoId;
        // A whole ship is sold as an item.
        if (ItemInfo.IsMount(id) && ItemInfo.MountTypeFromIAPItemId(id) is var ship and not IMountInfo.MountType.None) return Of(ship);
        if (id == RadevavoDkin_Compensation && MountRadevavoDkinUtils.Read(item.extent)?.Found is var (wearer, look))
            return new(look.Pilot, look.Frame) { ItemId = id, Name = look.SkinTitle, Explain = cell => PopupManager.Instance.CreatePopupInfoAutoPosition(cell, look.SkinTitle, Texts.Get("MountPetDetail/NoticeVazarudaCostume", wearer.myInfo.MountName)) };
        return new(item.myInfo?.icon ?? "gift", GradeOf(id))
        {
            ItemId = id, Emblem = item.myInfo?.emblem, Name = item.myInfo?.myName ?? "", Count = item.quantity,
            Glow = id switch { ThreadOfFate_MythicPiece => Legend, ThreadOfFate_LegendPiece => Palette.Trim, _ => (Color?)null },
            Explain = cell => PopupManager.Instance.CreatePopupInfoAutoPosition(cell, item),
        };
    }

    /// <summary>Null for a ship that the game has not.</summary>
    public static RewardLook? Of(IMountInfo.MountType type) =>
        GameInformation.instance.MountMasterConfig.GetMountInfo(type) is not { } ship ? null : new(ship.GetModelInfo(ship.basicLevelEvolution - 1)?.Sprite ?? ship.Portrait, ship.Frame)
        {
            ItemId = TargetMount, Name = ship.MountName, Stars = ship.basicLevelEvolution, Element = ship.element,
            Explain = cell => PopupManager.Instance.CreatePopupInfoAutoPosition(cell, ship.MountName, ship.MountTitle),
        };

    public static RewardLook? Of(PetDetail pet, int count = 1) =>
        pet.myInfo is not { } info ? null : Of(info, pet) with { Count = count > 1 ? count : null };

    /// <summary>A kind of pet, as it hatches.</summary>
    public static RewardLook? Of(IPetInfo.PetType type) =>
        GameInformation.instance.PetMasterConfig.GetPetInfo(type) is { } info ? Of(info, new PetDetail(type, "", info.rarityValue, false)) : null;

    /// <summary>Somebody whom one meets in battle; null for a foe without a picture.</summary>
    public static RewardLook? Of(Battle.IEnemyController.TypeEnemy foe) =>
        GameInformation.instance.MonsterInfo.FindByMonsterID(foe) is not { avatar: not "" } known ? null : new(known.avatar)
        {
            Name = Texts.Get($"Foe/{foe}/Name"), Element = known.element,
            Explain = cell => PopupManager.Instance.CreatePopupInfoAutoPosition(cell, Texts.Get($"Foe/{foe}/Name"), Texts.Get($"Foe/{foe}/Text")),
        };

    public static RewardLook Of(EquipmentItemData equipment, int count = 1) => new(equipment.Picture, equipment.Frame)
    {
        ItemId = equipment.infoId, Name = equipment.Name, Count = count > 1 ? count : null, Stars = equipment.Stars, Glow = GlowOf(equipment.Stars),
        // What nobody has rolled yet has no value to begin with.
        Explain = _ => PopupManager.Instance.CreatePopupEquipmentDetail(equipment, haveExactStats: equipment.primaryStat.baseValue > 0),
    };

    static RewardLook Of(IPetInfo info, PetDetail pet) => new(info.GetModelInfoAtEvolution(pet.levelEvolution)?.Avatar ?? "pet", info.Frame)
    {
        ItemId = ItemInfo.ItemID.Pet, Name = info.PetName, Stars = pet.levelEvolution, Element = info.element, Glow = GlowOf(pet.levelEvolution),
        // Food has nothing to fight with.
        Explain = pet.IsFood ? cell => PopupManager.Instance.CreatePopupInfoAutoPosition(cell, info.PetName, info.Description) : cell => PopupManager.Instance.CreatePopupInfoDetailPet(cell, pet),
    };

    public static Color? GlowOf(int stars) => stars switch { > SemiHighGrade => Legend, SemiHighGrade => Palette.Trim, _ => (Color?)null };

    /// <summary>Shards are as rare as what they make, and eggs as what hatches.</summary>
    static Grade GradeOf(ItemInfo.ItemID id) => id switch
    {
        gold or goldCollected or exp or stamina or socialPoint or petEgg1 or equipmentEgg1 or silverEgg => Grade.R,
        diamond or petLegendaryEgg or equipmentLegendaryEgg or SuperMagicalEgg or ThreadOfFate_MythicPiece => Grade.UR,
        MagicalEgg or ThreadOfFate_LegendPiece => Grade.SSR,
        _ when ItemInfo.IsItemAPetShard(id) && GameInformation.instance.PetMasterConfig.GetPetInfo(ItemInfo.PetTypeFromItemId(id)) is { } pet => pet.Frame,
        _ when ItemInfo.IsItemASpecificSoulStone(id) && GameInformation.instance.GetMountInfoByItemId(id) is { } ship => ship.Frame,
        _ => Grade.SR,
    };
}
