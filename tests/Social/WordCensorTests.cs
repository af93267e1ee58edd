namespace Halvane.Tests.Social;

public sealed class WordCensorTests
{
    static readonly WordCensor Censor = new(new() { listWordBaned = ["bad", "very evil"], listWebBaned = [".com"] });

    [Theory]
    [InlineData("This is BAD", "This is ***")]
    [InlineData("so very  Evil badge", "so ********** badge")]
    [InlineData("visit Foo.com now", "visit ******* now")]
    [InlineData("very  good ", "very  good ")]
    [InlineData("", "")]
    public void Only_what_is_banned_gets_stars(string text, string result) => Assert.Equal((text == result, result), Censor.CensorText(text));
}
