namespace Halvane.Tests.Data;

public sealed class MainSaveTests : IDisposable
{
    readonly PlayerFolder player = new();

    [Fact]
    public void What_one_start_saves_the_next_reads()
    {
        player.Play(data => data.playerData.gold = 1234);
        using var host = player.Start();
        Assert.Equal(1234, DataManager.Instance.playerData.gold);
        Assert.True(DataManager.CanHandleData);
    }

    public void Dispose() => player.Dispose();
}
