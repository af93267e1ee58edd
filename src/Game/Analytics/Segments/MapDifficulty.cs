using Halvane.Game.Battle;

namespace Halvane.Game;

/// <summary>How strong the enemies of a map are for some players.</summary>
public interface IMapDifficulty
{
    int Index { get; }
    HpLevelGenerator HpLevel { get; }
    AtkLevelGenerator AtkLevel { get; }
    WeightLimitGenerator WeightLimit { get; }
}

public sealed record GameplayMapDifficultyConfig(int Index, HpLevelGenerator HpLevel, AtkLevelGenerator AtkLevel, WeightLimitGenerator WeightLimit) : IMapDifficulty
{
    /// <summary>It stands for no map, whose enemies stay as they are.</summary>
    public static readonly GameplayMapDifficultyConfig EmptyConfig =
        new(-1, HpLevelGenerator.EmptyGenerator, AtkLevelGenerator.EmptyGenerator, WeightLimitGenerator.EmptyGenerator);

    public override string ToString() => $"[MapDifficulty] Generators\nHp: {HpLevel}\nAtk: {AtkLevel}\nWeight: {WeightLimit}";
}
