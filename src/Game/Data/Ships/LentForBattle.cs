namespace Halvane.Game;

/// <summary>Battles may lend the player a ship or pets, which are his only until the battle's scene is left.</summary>
static class LentForBattle
{
    public static IDisposable ThenGiveBack(Action giveBack) => AsyncMessageBroker.Default.Subscribe<MsgOnSceneLoaderPreReleaseAsset>(message =>
    {
        if (message.PreviousScene is "GamePlay" or "GamePlay_Tutorial") giveBack();
        return Task.CompletedTask;
    });
}
