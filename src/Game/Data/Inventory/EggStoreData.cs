namespace Halvane.Game;

public enum EggStatus { Empty = 0, NewEgg = 1, Hatching = 2, Hatched = 3 }

/// <summary>A place where an egg waits and hatches.</summary>
public sealed class EggSlotData
{
    public EggStatus status;
    public ItemInfo.ItemID egg;

    /// <summary>The ship that found it.</summary>
    public IMountInfo.MountType mountType;

    /// <summary>When it will have hatched.</summary>
    public DateTime endTime;

    /// <summary>In seconds.</summary>
    public float timeLeft { set => endTime = DateTimeHelper.Instance.GetTimeNow().AddSeconds(value); }

    /// <summary>Until it has hatched.</summary>
    public double SecondsLeft => status == EggStatus.NewEgg
        ? GameInformation.instance.listResourceInfo.GetHatchingTimeBox(egg)
        : (endTime - DateTimeHelper.Instance.GetTimeNow()).TotalSeconds;

    /// <summary>The diamonds that spare the player the rest of the time.</summary>
    public int PriceToHatch => BonusEventData.Lower(Math.Max(0, Math.Floor(SecondsLeft)) / GameInformation.instance.timeFor1Diamond, BonusEventData.Eggs);

    /// <summary>Frees the place.</summary>
    public void ResetData()
    {
        timeLeft = 0;
        (status, mountType) = (EggStatus.Empty, IMountInfo.MountType.None);
    }
}

/// <summary>
/// The player's eggs. They wait, are put to hatch a few at a time, and are opened when their time is up. Whoever changes them
/// saves.
/// </summary>
public sealed partial class EggStoreData
{
    public const int MAX_SLOT = 8;

    public EggSlotData? slot1 = new(), slot2 = new(), slot3 = new(), slot4 = new(), slot5 = new(), slot6 = new(), slot7 = new(), slot8 = new();

    public List<EggSlotData> slots =>
        [slot1 ??= new(), slot2 ??= new(), slot3 ??= new(), slot4 ??= new(), slot5 ??= new(), slot6 ??= new(), slot7 ??= new(), slot8 ??= new()];

    public int numberOfEmptySlot => Count(EggStatus.Empty);

    public int numberOfNewEgg => Count(EggStatus.NewEgg);

    public int numberOfHatchingEgg => Count(EggStatus.Hatching);

    public int numberOfHatchedEgg => Count(EggStatus.Hatched);

    public int numberOfEgg => MAX_SLOT - numberOfEmptySlot;

    public bool canAddEgg => numberOfEmptySlot > 0;

    public bool IsSlotFull => !canAddEgg;

    public bool IsSlotEmpty => numberOfEgg == 0;

    /// <summary>How many can hatch at once.</summary>
    public int maxNumberOfHatchingEgg => 1 + (DataManager.Instance.playerData.vipData.GetCurrentLevelInfo()?.hatchEggSlotBonus ?? 0);

    public bool canHatchEgg => numberOfHatchingEgg < maxNumberOfHatchingEgg && numberOfNewEgg > 0;

    public bool CheckCanAddEgg(int quantity) => numberOfEmptySlot >= quantity;

    public List<EggSlotData> ReturnListOfSlotsData(EggStatus matchType) => slots.FindAll(slot => slot.status == matchType);

    /// <summary>Adds an egg if there is a place for it.</summary>
    public void AddEgg(ItemInfo.ItemID eggId, IMountInfo.MountType mountType)
    {
        if (slots.Find(slot => slot.status == EggStatus.Empty) is not { } free) return;
        (free.egg, free.mountType, free.status) = (eggId, mountType, EggStatus.NewEgg);
        TellOfChange();
    }

    /// <summary>Puts the egg in a place to hatch. Whether another may hatch now is asked before: see <see cref="canHatchEgg"/>.</summary>
    public void HatchEgg(int index)
    {
        if (slots[index] is { status: EggStatus.NewEgg } slot)
        {
            slot.status = EggStatus.Hatching;
            slot.timeLeft = HatchingTime(slot);
        }
        TellOfChange();
    }

    /// <summary>Ends the hatching of eggs whose time is up.</summary>
    public void ReCalculateHatchTime()
    {
        var now = DateTimeHelper.Instance.GetTimeNow();
        foreach (var slot in ReturnListOfSlotsData(EggStatus.Hatching))
            if (slot.endTime <= now) slot.status = EggStatus.Hatched;
        TellOfChange();
    }

    /// <summary>A clock that was put back must not make an egg hatch for longer than its kind does.</summary>
    public void CheckAndFixDateTimeBug()
    {
        var now = DateTimeHelper.Instance.GetTimeNow();
        foreach (var slot in ReturnListOfSlotsData(EggStatus.Hatching))
            if (slot.endTime > now.AddSeconds(HatchingTime(slot))) slot.timeLeft = HatchingTime(slot);
    }

    public void ValidateData() => ReCalculateHatchTime();

    int Count(EggStatus status) => slots.Count(slot => slot.status == status);

    static int HatchingTime(EggSlotData slot) => GameInformation.instance.listResourceInfo.GetHatchingTimeBox(slot.egg);

    static void TellOfChange() => MessageBroker.Default.Publish(new MsgEggHatchDataChanged());
}

/// <summary>The player's eggs have changed.</summary>
public readonly record struct MsgEggHatchDataChanged;
