using System.Diagnostics;
using System.Globalization;

namespace Halvane.Game.Debug.Workshop;

/// <summary>What the word filter makes of a text, and how long it takes.</summary>
public sealed class TestWordFilterController : Component
{
    public required TextEntry inputField;
    public required TextButton test;
    public required Label txtResult, txtCountTime;

    public static readonly Template Template = new("Workshop/WordFilter", () =>
        Pane(Area("#7cc9fa").Fill(), Panel(24,
            Letter("What a player writes", 300).As(out var input),
            Primary("Test").Height(130).As(out var test),
            Text("", Styles.Body.Wrapped()).As(out var result),
            Note("").As(out var time)).Across(40, 40).Top(200)).Fill()
        .With(new TestWordFilterController { inputField = input, test = test, txtResult = result, txtCountTime = time }));

    protected override void OnStart() => test.Tapped = OnButtonTestClicked;

    void OnButtonTestClicked()
    {
        if (inputField.text == "") return;
        var (filter, began) = (new WordCensor(GameInformation.instance.wordFilterInfo), Stopwatch.GetTimestamp());
        var (isClean, result) = filter.CensorText(inputField.text);
        txtCountTime.text = $"{Stopwatch.GetElapsedTime(began).TotalMilliseconds.ToString("0.00", CultureInfo.InvariantCulture)} ms";
        txtResult.text = isClean ? $"{result} – nothing found" : result;
    }
}
