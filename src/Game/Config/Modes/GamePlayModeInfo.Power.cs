using Halvane.Game.Battle;

namespace Halvane.Game;

// How strong the player's team is, in damage a second, for modes whose enemies grow with it.
public partial class GamePlayModeInfo
{
    static PetData Pets => DataManager.Instance.petData;

    /// <summary>The ship's power; in the story with that of the pets, unless the stage brings pets of its own.</summary>
    public virtual float GetTotalTeamPowerInWaveManager()
    {
        return GetShipPower() + (CountsPets ? GetPet1Power() + GetPet2Power() : 0);
    }

    /// <summary>Whether the team's power includes that of its pets.</summary>
    protected virtual bool CountsPets => false;

    /// <summary>The one in the battle, or else the one that would fly now.</summary>
    public static MountDetail FlownShip => GamePlayManager.FindInstance()?.playerManager.OrNull()?.mainMountDetail ?? DataManager.Instance.mountData.currentMountDetail;

    public float GetShipPower() => FlownShip.Power;

    public float GetPet1Power() => GetPetPower(Pets.currentPetOnLeftDetail);

    public float GetPet2Power() => GetPetPower(Pets.currentPetOnRightDetail);

    /// <summary>A pet is weighed by its gun; one without a gun, or that is not in the battle, by what its kind does.</summary>
    public virtual float GetPetPower(PetDetail? pet)
    {
        if (pet is null) return 0;
        var stat = pet.myInfo.MainStat(pet.levelEvolution, pet.level);
        if (GunOf(pet) is not { } gun) return stat.basicAtkSpeed * stat.AttackPower * stat.numerOfBulletEachShot;

        var shots = gun.eAttackSpeed * MathF.Round(stat.numerOfBulletEachShot);
        var criticals = gun.eCriticalChance / 100 * (gun.currentCriticalDamageRatio / 100 + 1);
        return (CalculateStatusEDPS(pet, gun) + gun.eDamageOfBullet * shots * (1 + criticals)) / pet.myInfo.ControlDifficulty;
    }

    /// <summary>What the gun's other effects are worth.</summary>
    public float CalculateStatusEDPS(PetDetail pet, IGunController gun)
    {
        var shots = gun.currentAttackSpeed * MathF.Round(pet.myInfo.MainStat(pet.levelEvolution, pet.level).numerOfBulletEachShot);
        var slows = gun.currentTimeSlow > 0 ? gun.currentSlowChance / 100 : 1;
        var push = gun.currentKnockBackInfo;
        return shots * (
            (gun.currentTimeSlow > 0 ? slows * gun.currentTimeSlow * gun.currentPercentSpeedSlow / 100 * 250 : 0)
            // Only what is slowed freezes.
            + slows * gun.currentFreezingChance / 100 * gun.currentTimeFreezing * 350
            + gun.currentBurnChance / 100 * gun.currentPercentDamageBonusWhenBurn / 100 * gun.currentTimeBurn * 150
            + gun.currentPoisonChance / 100 * gun.currentDamagePoison * gun.currentTimePoison * 0.8f
            + (push is null ? 0 : push.knockBackChance / 100 * push.knockBackRange * push.timeKnockBack * 250));
    }

    static IGunController? GunOf(PetDetail pet)
    {
        var flying = GamePlayManager.Instance?.playerManager.ListPet.Find(flying => flying.petDetail == pet)?.SceneObject;
        return flying?.Get<IGunController>() ?? flying?.Children.Select(part => part.Get<IGunController>()).FirstOrDefault(gun => gun is not null);
    }
}
