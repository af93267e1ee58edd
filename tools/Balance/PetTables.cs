namespace Halvane.Tools;

sealed class PetTables : ITables
{
    public IEnumerable<Table> Make()
    {
        yield return new("pets", new DOListPet { listPetData = [.. PetRoster.Pets.Select(InfoOf), Food(IPetInfo.PetType.PetFoodExp), Food(IPetInfo.PetType.PetFoodSkill)] });
    }

    static IPetInfo InfoOf(Pet pet) => new()
    {
        petType = pet.Type,
        element = pet.Element,
        Rarity = pet.Grade,
        rarityValue = pet.Stars,
        models = [new() { Avatar = $"pets/{pet.Type}" }],
        poolSkill = pet.Skills,
        AttackInfo = new(pet.Attack),
        mainStat = new() { basicDamage = Balance.PetDamageOf(pet.Grade), basicAtkSpeed = Balance.PetVolleysPerSecond },
    };

    /// <summary>Buns that are kept like pets until one eats them.</summary>
    static IPetInfo Food(IPetInfo.PetType type) => new()
    {
        petType = type,
        rarityValue = IPetInfo.BaseLevelEvolutionPetFoodSkill,
        canAddGlobalMosslingdex = false,
        models = [new() { Avatar = $"pets/{type}" }],
    };
}
