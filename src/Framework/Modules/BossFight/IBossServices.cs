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

    /// <summary>Himself, alive; whoever asked for it takes it away again.</summary>
    SceneObject? CreateBossView(int bossId, RectTransform frame);

    /// <summary>Something that moves in the air around him; whoever asked for it takes it away again.</summary>
    SceneObject? CreateBossEffect(int bossId, RectTransform frame);

    /// <summary>What helps against him.</summary>
    string? GetRecommendedIcon(int bossId);

    /// <summary>Explains in the game's own way what helps against him.</summary>
    /// <returns>Whether it could.</returns>
    bool ShowInfo(int bossId);
}
