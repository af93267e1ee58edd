namespace Halvane.Game.Debug.Lab;

/// <summary>Numbers that are typed in.</summary>
static class Numbers
{
    /// <param name="write">Takes what was typed, and may correct it; what is no number is dropped.</param>
    public static Stack Row(string name, Func<int> read, Action<int> write, params ReadOnlySpan<Part> end)
    {
        var entry = Entry("0").Width(180);
        entry.text = $"{read()}";
        entry.Entered = typed =>
        {
            if (int.TryParse(typed, out var number)) write(number);
            entry.text = $"{read()}";
        };
        return Ui.Row(14, Body(name).Wide(), entry).Holds(end);
    }
}
