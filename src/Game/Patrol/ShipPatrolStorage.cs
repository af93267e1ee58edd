namespace Halvane.Game;

/// <summary>Keeps what the player's ships gather on patrol.</summary>
[UserStorage(6)]
public sealed class ShipPatrolStorage : BaseUserStorage, IFeatureAnalyticStorage
{
    ShipPatrolData? data;

    public static ShipPatrolStorage Instance => StorageHelper.Instance.GetStorage<ShipPatrolStorage>()!;

    public override string FileName => "ShipPatrolData";

    public override string FileName3 => "ShipPatrolDataV3";

    public override object? SerializedObject => data;

    public ShipPatrolData Data => data ??= new();

    public override void ResetOnNewDay()
    {
        if (data is null) return;
        (data.countQuickClaimPatrol, data.TimeSpeedUpInADay) = (0, 1);
        Save();
    }

    public FeatureAnalyticSerializableData Analytics(ScreenID screen, out string name)
    {
        name = ShipPatrolData.FeatureAnalyticName;
        return Data.FeatureAnalyticData;
    }

    void IFeatureAnalyticStorage.Keep() => Save();

    protected override void ResetToDefaultValue() => data = new();

    protected override void OnLoadDataJson(string json) => data = JsonFieldOnlyMapper.ToObject<ShipPatrolData>(json);
}
