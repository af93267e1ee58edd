namespace Halvane.Tools;

sealed class EquipmentTables : ITables
{
    /// <summary>What a secondary stat gives, in percent.</summary>
    static readonly RandomValue Besides = new(1, 3);

    /// <summary>What is added to each shot, where a new ship's have about a hundred.</summary>
    static readonly RandomValue Flat = new(3, 9);

    public static IEnumerable<EquipmentInfo> All =>
        from slot in EquipmentRoster.Slots
        from number in Enumerable.Range(0, slot.Last - slot.First + 1)
        select Kind(slot, number);

    public IEnumerable<Table> Make()
    {
        yield return new("equipment", All.ToList());
    }

    static EquipmentInfo Kind(Slot slot, int number)
    {
        var (shape, better) = (slot.Shapes[number % slot.Shapes.Length], number / slot.Shapes.Length);
        var grade = 1 + better * 0.5f;
        return new()
        {
            id = slot.First + number,
            Grade = (GradeRarity)Math.Min(1 + better, (int)GradeRarity.SSR),
            primaryStat = new(shape.Stat, new(shape.Least * grade, shape.Least * grade * 1.5f)),
            poolSecondaryStats = [.. from stat in slot.Besides where stat != shape.Stat select new EquipmentItemStatInfo(stat, stat == EquipmentItemStatId.IncreaseMountFlatAttack ? Flat : Besides)],
        };
    }
}
