using Halvane.Engine.Screens;

namespace Halvane.Framework;

/// <summary>Knows which bosses the game can stage.</summary>
public interface IBossRoster
{
    bool Has(int bossId);
}

/// <summary>What the game can show and tell of its bosses. Any of it may be missing.</summary>
public interface IBossInfoService
{
    string? GetName(int bossId);

    string? GetImage(int bossId);

    /// <summary>The boss himself, moving, in a frame; whoever asked for him takes him away again.</summary>
    Task<SceneObject?> CreateBossViewAsync(int bossId, RectTransform frame, CancellationToken cancellation = default);

    SceneObject? CreateBossEffect(int bossId, RectTransform frame);

    /// <summary>What helps against him.</summary>
    string? GetRecommendedIcon(int bossId);

    /// <summary>Says whether the game had something to show.</summary>
    bool ShowInfo(int bossId);
}
