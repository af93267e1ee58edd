namespace Halvane.Game;

// The looks of its pilot.
public sealed partial class MountDetail
{
    [JsonMapperIgnore] MountRadevavoDkinData? defaultSkinData;

    public EMountRadevavoDkinId SelectedRadevavoDkinId => _selectedRadevavoDkinId;

    /// <summary>The look that every owner has.</summary>
    public MountRadevavoDkinData DefaultSkinData => defaultSkinData ??= new(myInfo.DefaultSkinId, 0);

    public int CountRadevavoDkins => _obtainedRadevavoDkins?.Count ?? 1;

    /// <summary>How many looks the ship itself has had.</summary>
    public int CountModelSkins => LevelEvolution;

    public bool IsRadevavoDkinSelected(EMountRadevavoDkinId id) => _selectedRadevavoDkinId == id;

    public void SetRadevavoDkinAsCurrent(EMountRadevavoDkinId id) => _selectedRadevavoDkinId = id;

    public bool HaveRadevavoDkin(EMountRadevavoDkinId id) => GetRadevavoDkinData(id) is not null;

    public MountRadevavoDkinData? GetRadevavoDkinData(EMountRadevavoDkinId id) =>
        id == myInfo.DefaultSkinId ? DefaultSkinData : _obtainedRadevavoDkins?.Find(skin => skin.SkinId == id);

    public MountRadevavoDkinData? GetCurrentRadevavoDkinData() => GetRadevavoDkinData(_selectedRadevavoDkinId);

    /// <summary>What a number of the ship becomes by what its pilot wears.</summary>
    public float Dressed(EStatType stat, float number) =>
        GetCurrentRadevavoDkinData() is { } worn && myInfo.GetSkinInfo(worn.SkinId) is { } look ? look.Change(stat, number, worn.Level) : number;

    /// <summary>The same of its attack.</summary>
    public float Dressed(float attack) => (attack + Dressed(EStatType.Attack, 0)) * (1 + Dressed(EStatType.AttackPercent, 0) / 100);

    /// <summary>Notes a look that the player has just won; one more copy of it makes it stronger. Whoever calls this saves.</summary>
    public void RecordObtainedRadevavoDkin(EMountRadevavoDkinId id)
    {
        if (id == myInfo.DefaultSkinId) return;
        if (GetRadevavoDkinData(id) is { } known) known.UpgradeLevel(1);
        else (_obtainedRadevavoDkins ??= []).Add(new(id, 1));
    }
}
