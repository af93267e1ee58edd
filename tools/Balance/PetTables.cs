using static Halvane.Game.Battle.ICharacterController.Element;

namespace Halvane.Tools;

sealed class PetTables : ITables
{
    public IEnumerable<Table> Make()
    {
        var pets = from pet in PetRoster.Elements.Index() where pet.Item != unknown select InfoOf(pet.Index, pet.Item);
        yield return new("pets", new DOListPet { listPetData = [.. pets, Food(IPetInfo.PetType.PetFoodExp), Food(IPetInfo.PetType.PetFoodSkill)] });
    }

    static IPetInfo InfoOf(int number, ICharacterController.Element element)
    {
        var (type, grade) = (IPetInfo.PetType.Pet_00 + number, PetRoster.GradeOf(number));
        return new()
        {
            petType = type,
            element = element,
            Rarity = grade,
            rarityValue = PetRoster.StarsOf(number),
            models = [new() { Avatar = $"pets/{type}" }],
            poolSkill = PetRoster.SkillsOf(number),
            AttackInfo = new(PetRoster.AttackOf(number)),
            mainStat = new() { basicDamage = Balance.PetDamageOf(grade), basicAtkSpeed = Balance.PetVolleysPerSecond },
        };
    }

    /// <summary>Buns that are kept like pets until one eats them.</summary>
    static IPetInfo Food(IPetInfo.PetType type) => new()
    {
        petType = type,
        rarityValue = IPetInfo.BaseLevelEvolutionPetFoodSkill,
        canAddGlobalMosslingdex = false,
        models = [new() { Avatar = $"pets/{type}" }],
    };
}
