using Halvane.Engine.Input;
using Halvane.Engine.Screens;

namespace Halvane.Tests.Menus;

/// <summary>Whoever has more than anybody still reads how much.</summary>
public sealed class LargeNumberTests : PlayerScreens
{
    const int Most = 987_654_321;

    [Fact]
    public void No_number_in_the_menus_is_cut()
    {
        (Purse.gold, Purse.diamond, DataManager.Instance.storyModeData.currentMap) = (Most, Most, 99);
        // In a sale many prices stand below old ones.
        screens.DeviceClock.Turn(new DateTimeOffset(2027, 2, 4, 15, 0, 0, default));
        EnterMenu();
        var cut = new SortedSet<string>();
        foreach (var place in Enum.GetValues<ScreenID>())
        {
            MainMenuScreenController.instance!.GoToScreen(place);
            screens.Run(1);
            Look($"{place}");
            for (var steps = 0; steps < 6 && Screens.Current.Back.Names.Count() > 1; steps++)
            {
                screens.Press(Key.Escape);
                screens.Run(0.4f);
            }
        }
        Assert.True(cut.Count == 0, string.Join("\n", cut));

        void Look(string place)
        {
            var labels = new List<Label>();
            foreach (var layer in Enum.GetValues<Layer>()) Screens.Current.On(layer).GetAll(labels);
            cut.UnionWith(labels.Where(static label => label.IsActive && label.text.Any(char.IsAsciiDigit) && !label.Fits).Select(label => $"{place}: '{label.text}' in {label.Rect.Size}"));
        }
    }

    [Theory]
    [InlineData(9_999), InlineData(16_000), InlineData(99_999), InlineData(1_234_567), InlineData(Most)]
    public void Cells_of_every_size_have_room_for_it(long amount)
    {
        foreach (var side in new[] { 88, 96, 112, 130, 150, 160, 168, 176 })
        {
            var cell = screens.Show(Ui.Cell("gold", count: amount, side: side));
            Assert.True(cell.quantity.Fits, $"{cell.quantity.text} in a cell of {side}");
        }
    }
}
