using Halvane.Tests.Data;

namespace Halvane.Tests.Campaigns;

/// <summary>For whom campaigns are, and who seems to play along.</summary>
public sealed class AudienceTests : IDisposable
{
    readonly SmallGame game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(0, 0, true, null)]
    [InlineData(0, 1, false, "Clear stage 1-1 to open this.")]
    [InlineData(1, 1, true, "Clear stage 1-1 to open this.")]
    [InlineData(11, 12, false, "Clear stage 3-2 to open this.")]
    public void A_campaign_opens_with_the_win_of_its_map(int won, int needed, bool isOpen, string? notice)
    {
        SmallGame.Player.storyModeData.currentMap = won;
        var audience = new HvEligibilityService(log: null);
        Assert.Equal((isOpen, notice), (audience.IsStageReached(needed), audience.StageLockedMessage(needed)));
    }

    [Theory]
    [InlineData("", 30, 99, "")]
    [InlineData("a b", 30, 29, "")]
    [InlineData("a b", 30, 30, "a")]
    [InlineData("a b", 0, (1UL << 32) + 4, "b")]
    public void Some_of_the_others_have_a_face(string faces, int percentWithout, ulong roll, string face) =>
        Assert.Equal(face, new HvPlayerProfileService(names: null, faces.Split(' '), percentWithout).BotAvatar(roll));
}
