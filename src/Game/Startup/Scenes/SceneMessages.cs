namespace Halvane.Game;

/// <summary>A scene is being left. The next one begins when all who hear of it have finished.</summary>
public sealed record MsgOnSceneLoaderPreReleaseAsset(string PreviousScene, string CurrentScene);
