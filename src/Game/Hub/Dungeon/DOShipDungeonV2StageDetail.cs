namespace Halvane.Game;

/// <summary>One stage of the Dungeon.</summary>
public sealed class DOShipDungeonV2StageDetail : MapDetail
{
    public int StaminaCost;
    public bool ArmoredMonster;
    public bool BoostElemental;
    public bool IncreaseResistanceCold;
    public bool IncreasePoisonResistance;
}
