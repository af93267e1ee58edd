using Halvane.Game.Battle;

namespace Halvane.Game;

/// <summary>How strong the enemies of a map are for some players.</summary>
public interface IMapDifficulty
{
    int Index { get; set; }
    HpLevelGenerator HpLevel { get; }
    AtkLevelGenerator AtkLevel { get; }
    WeightLimitGenerator WeightLimit { get; }
    IMapDifficulty CloneNew();
}

public sealed record GameplayMapDifficultyConfig : IMapDifficulty
{
    /// <summary>It stands for no map.</summary>
    public static readonly GameplayMapDifficultyConfig EmptyConfig = new();

    public int Index { get; set; } = -1;
    public HpLevelGenerator HpLevel { get; init; } = HpLevelGenerator.EmptyGenerator;
    public AtkLevelGenerator AtkLevel { get; init; } = AtkLevelGenerator.EmptyGenerator;
    public WeightLimitGenerator WeightLimit { get; init; } = WeightLimitGenerator.EmptyGenerator;

    public IMapDifficulty CloneNew() => this with { };

    public override string ToString() => $"[MapDifficulty] Generators\nHp: {HpLevel}\nAtk: {AtkLevel}\nWeight: {WeightLimit}";
}

/// <summary>How many hearts a ship has for some players.</summary>
public interface ICharacterHp
{
    int HpValue { get; }
    ICharacterHp CloneNew();
}

public sealed record MountHpConfig(int HpValue = 1) : ICharacterHp
{
    public static readonly MountHpConfig EmptyConfig = new();

    public ICharacterHp CloneNew() => this with { };
}

/// <summary>Gives a player the difficulty of their segment.</summary>
public sealed class SegmentPlayerManager : MonoSingletonGlobalScoped<SegmentPlayerManager>
{
    public Task<IMapDifficulty?> TaskGetMapDifficultyConfig(int mapIndex)
    {
        Unbuilt.Call("gives a map's difficulty for the player's segment");
        return Task.FromResult<IMapDifficulty?>(null);
    }

    public Task<ICharacterHp> TaskGetMountHp()
    {
        Unbuilt.Call("gives a ship's hearts for the player's segment");
        return Task.FromResult<ICharacterHp>(MountHpConfig.EmptyConfig);
    }
}
