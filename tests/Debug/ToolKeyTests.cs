using Halvane.Engine.Input;
using Halvane.Engine.Screens;
using Halvane.Game.Debug.Tools;

namespace Halvane.Tests.Debug;

/// <summary>The developers' tools, as they are opened and used in a running game.</summary>
public sealed class ToolKeyTests : PlayerScreens
{
    [Fact]
    public void A_key_opens_its_tools_and_closes_them_and_the_console_does_what_is_typed()
    {
        ToolKeys.Begin();
        Press(Key.F2);
        Assert.NotNull(Open);
        Press(Key.F2);
        Assert.Null(Open);

        Press(Key.F3);
        screens.Type("token02 7");
        Assert.Equal(0, Tokens);
        Press(Key.Enter);
        Assert.Equal((7, ""), (Tokens, World.Current.Find<ConsoleScreen>()!.entry.text));
        Assert.True(World.Current.Find<ConsoleScreen>()!.entry.IsFocused);
    }

    static int Tokens => DataHelper.GetBalance(DataManager.Instance.playerData, PriceInfo.Currency.token_2);

    void Press(Key key)
    {
        screens.Press(key);
        screens.Run(0.5f);
    }
}
