using static Halvane.Game.RerollPassiveSkillPetResult.Status;

namespace Halvane.Game;

// New skills in the place of old ones. Their chance is the server's.
public sealed partial class PetDetail
{
    /// <param name="slots">The places of the skills that are to go.</param>
    public RerollPassiveSkillPetResult CheckRerollPassiveSkill(IReadOnlyCollection<int> slots, IReadOnlyCollection<PetDetail> sacrifices)
    {
        var price = PetData.DiamondNeedToRerollPassiveSkill(passiveSkills.Count - slots.Count);
        return new(
            passiveSkills.Count == 0 ? PassiveSkillIsNull
            : slots.Count == 0 || price < 0 ? IndexSkillIsWrong
            : sacrifices.Count < 1 ? NotEnoughPetSacrifice
            : sacrifices.Any(static pet => pet.isLocked) ? PetSacrificeIsBeingLocked
            : sacrifices.Any(static pet => pet.IsEquipped || pet.IsAway) ? PetSacrificeIsBeingEquipped
            : sacrifices.Any(pet => pet.petType != IPetInfo.PetType.PetFoodSkill && pet.petType != petType) ? PetSacrificeIsNotSameType
            : DataManager.Instance.playerData.diamond < price ? NotEnoughDiamond
            : Successful, price);
    }

    /// <summary>How many skills there are that it could still learn. No more can be exchanged at once; the others stay.</summary>
    public int SkillsLeftToLearn => myInfo.poolSkill.Except(passiveSkills.Select(static skill => skill.myType)).Count();

    public async Task<RerollPassiveSkillPetResult> RerollPassiveSkill(IReadOnlyList<int> slots, IReadOnlyCollection<PetDetail> sacrifices)
    {
        // Should there not be enough new ones, those stay that most was spent on.
        slots = [.. slots.OrderBy(slot => passiveSkills[slot].level)];
        var check = CheckRerollPassiveSkill(slots, sacrifices);
        if (check.status != Successful) return check;
        var answered = new TaskCompletionSource<(WSRerollPassiveSkillPetResponse? Answer, WSError? Error)>();
        WebserviceHelper.Instance.RerollPassiveSkillPet(this, [.. slots], [.. sacrifices.Select(static pet => pet.id)],
            (isSuccess, error, answer) => answered.TrySetResult((isSuccess ? answer : null, error)));
        var (answer, error) = await answered.Task;
        // An answer that does not fit changes nothing: half of it would be worse than none.
        if (answer?.listPassiveSkillAfterRerolling is not { } drawn || drawn.Count != slots.Count) return check with { status = ErrorFromServer, error = error ?? new() };

        DataHelper.SetBalance(DataManager.Instance.playerData, ItemInfo.ItemID.diamond, answer.diamond);
        foreach (var pet in sacrifices) Pets.RemovePet(pet);
        foreach (var (slot, skill) in slots.Zip(drawn))
            if (passiveSkills[slot].myType != skill) (passiveSkills[slot].myType, passiveSkills[slot].level) = (skill, 1);
        DataManager.ExecuteSave();
        return check;
    }
}
