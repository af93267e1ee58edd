using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game;

/// <summary>Shows rewards in cells.</summary>
public static class RewardCells
{
    extension(Cell cell)
    {
        public void Show(WSRewardData reward)
        {
            var (image, grade, count) = LookOf(reward);
            cell.Show(image, grade, count);
        }
    }

    public static (string Image, Grade Grade, long Count) LookOf(WSRewardData reward) => reward switch
    {
        { type: WSRewardData.RewardType.item, item: { } item } => (PictureOf(item.infoId), GradeOf(item.infoId), item.quantity),
        { type: WSRewardData.RewardType.pet, pet: { } pet } =>
            (GameInformation.instance.PetMasterConfig.GetPetInfo(pet.petType)?.GetModelInfoAtEvolution(pet.levelEvolution)?.Avatar ?? "pet", GradeOf(pet.levelEvolution), reward.petCount),
        { type: WSRewardData.RewardType.mount } when GameInformation.instance.MountMasterConfig.GetMountInfo(reward.rewardMount) is { } ship => (ship.Portrait, GradeOf((int)ship.Rarity), 0),
        { equipment: { } equipment } => (PictureOf(equipment.infoId), GradeOf((int)equipment.rarity), reward.equipmentCount),
        _ => ("gift", Grade.R, 0),
    };

    static string PictureOf(ItemInfo.ItemID id) => DOListItem.Instance.GetItemInfo(id)?.icon ?? "gift";

    static Grade GradeOf(ItemInfo.ItemID id) => id switch
    {
        gold or goldCollected or exp or stamina or socialPoint => Grade.R,
        diamond => Grade.UR,
        _ when ItemInfo.IsItemAnEgg(id) || ItemInfo.IsItemAnEquipmentEgg(id) => Grade.SSR,
        _ => Grade.SR,
    };

    static Grade GradeOf(int stars) => (Grade)Math.Clamp(stars - 1, 0, (int)Grade.UR);
}
