using Halvane.Game.Battle;

namespace Halvane.Game;

/// <summary>What a pilot's look changes about its ship: points of attack, and the rest in percent.</summary>
public enum EStatType { Attack, AttackPercent, AttackSpeedPercent, CriticalChance }

public enum EStatOperatorType { Add, Multiply }

/// <summary>One such change. A look may have several; each takes what the one before it has left.</summary>
/// <param name="Value">Grows with the look's level; of a multiplication it is the factor.</param>
public sealed record StatModifier(EStatType Stat, SkillValue Value, EStatOperatorType Operator = EStatOperatorType.Add)
{
    public (string Icon, string Text) Description => Stat switch
    {
        EStatType.AttackSpeedPercent => ("timer", Texts.Get("Costume/AttackSpeed")),
        EStatType.CriticalChance => ("star-extra", Texts.Get("Costume/Critical")),
        _ => ("battle", Texts.Get("Costume/Attack")),
    };

    public string ValueDescription(int level)
    {
        var value = Value.At(level).ToString("0.##", Texts.Numbers);
        return Operator == EStatOperatorType.Multiply ? $"×{value}" : Stat == EStatType.Attack ? $"+{value}" : Writing.Percent($"+{value}");
    }

    public float Change(float number, int level) => Operator == EStatOperatorType.Multiply ? number * Value.At(level) : number + Value.At(level);
}
