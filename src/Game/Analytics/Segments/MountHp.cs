namespace Halvane.Game;

/// <summary>How many hearts a ship has for some players.</summary>
public interface ICharacterHp
{
    int HpValue { get; }
}

public sealed record MountHpConfig(int HpValue) : ICharacterHp
{
    public static readonly MountHpConfig EmptyConfig = new(1);

    public override string ToString() => $"[MountHp] Hp: {HpValue}";
}
