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

    /// <summary>Frees the place.</summary>
    public void ResetData()
    {
        timeLeft = 0;
        (status, mountType) = (EggStatus.Empty, IMountInfo.MountType.None);
    }
}

/// <summary>The player's eggs. They are put to hatch one by one, and opened when their time is up.</summary>
public sealed class EggStoreData
{
    public const int MAX_SLOT = 8;

    public EggSlotData? slot1 = new(), slot2 = new(), slot3 = new(), slot4 = new(), slot5 = new(), slot6 = new(), slot7 = new(), slot8 = new();

    public List<EggSlotData> slots => [];

    public int numberOfEmptySlot => Count(EggStatus.Empty);

    public int numberOfNewEgg => Count(EggStatus.NewEgg);

    public int numberOfHatchingEgg => Count(EggStatus.Hatching);

    public int numberOfHatchedEgg => Count(EggStatus.Hatched);

    public int numberOfEgg => MAX_SLOT - numberOfEmptySlot;

    public bool canAddEgg => numberOfEmptySlot > 0;

    public bool IsSlotFull => !canAddEgg;

    public bool IsSlotEmpty => numberOfEgg == 0;

    public int maxNumberOfHatchingEgg => 1;

    public bool canHatchEgg => numberOfHatchingEgg < maxNumberOfHatchingEgg && numberOfNewEgg > 0;

    public bool CheckCanAddEgg(int quantity) => numberOfEmptySlot >= quantity;

    public List<EggSlotData> ReturnListOfSlotsData(EggStatus matchType) => slots.FindAll(slot => slot.status == matchType);

    public void AddEgg(ItemInfo.ItemID eggId, IMountInfo.MountType mountType) { }

    public void HatchEgg(int index) { }

    public void ReCalculateHatchTime() { }

    public void CheckAndFixDateTimeBug() { }

    public void ValidateData() { }

    int Count(EggStatus status) => slots.Count(slot => slot.status == status);
}

/// <summary>The player's eggs have changed.</summary>
public sealed record MsgEggHatchDataChanged;
