using Halvane.Game.Battle;

namespace Halvane.Game;

/// <summary>A ship as the tables describe it, the same for every player.</summary>
public partial class IMountInfo
{
    public MountType mountType { get; init; }

    public MountGradeRarity Rarity { get; init; }

    public ICharacterController.Element element { get; init; }

    /// <summary>Whether players can see and have it.</summary>
    public bool canEnable { get; init; }

    /// <summary>Its place in the hangar.</summary>
    public int OrderInList { get; init; }

    /// <summary>What a new one starts with.</summary>
    public int basicLevel { get; init; } = 1;

    public int basicLevelEvolution { get; init; } = 1;

    /// <summary>How many gun level-ups it can pick up in a battle.</summary>
    public int maxItemLevelUpCanCollect { get; init; } = 10;

    public bool isExcludeFromGachaPool { get; init; }
    public bool isExcludeFromSelectable { get; init; }
    public bool isExcludeFromEvolvePack { get; init; }
    public bool canFused { get; init; }

    /// <summary>Percent of attack that a level adds, by stars.</summary>
    public float[] GrowthValues { get; init; } = [0, 50, 60, 70, 80, 90, 110, 130];

    public string MountName => Texts.Get($"Ship/{mountType}/Name");

    public string MountTitle => Texts.Get($"Ship/{mountType}/Title");

    /// <summary>Who it is, and how it likes to be flown.</summary>
    public string MountText => $"{Texts.Get($"Ship/{mountType}/Text")}\n{Texts.Get(WayToFly)}";

    /// <summary>The text that says how it wants to be flown.</summary>
    public string WayToFly => $"Ship/{mountType}/Way";

    public string MountFullNameTitle => Writing.Titled(MountName, MountTitle);

    /// <summary>Pictures.</summary>
    public string ShardIcon { get; init; } = "";

    public string GachaBoxIcon { get; set; } = "";
    public string Portrait { get; set; } = "";

    /// <summary>Who flies it, in everyday clothes: <c>people/holly</c>.</summary>
    public string Pilot { get; init; } = "";

    /// <summary>What it looks like, from its first stars on.</summary>
    public List<MountModelInfo> models { get; init; } = [];

    public GunInfo? GunInfo { get; init; }

    /// <summary>Its super shot: that of its element, unless it has one of its own.</summary>
    [Newtonsoft.Json.JsonIgnore]
    public SOSuperShotData SuperShotInfo { get => field ?? SuperShots.Of(mountType, element); init; }

    public ActiveSkillData ActiveSkillInfo { get; init; } = new();
    public ActiveSkillData DungeonActiveSkillInfo { get; init; } = new();
    public PassiveSkillData PassiveSkillInfo { get; init; } = new();
    public BonusEffectData BonusEffectInfo { get; init; } = new();

    /// <summary>The pilot's looks.</summary>
    public MountRadevavoDkinInfo[] Skins { get; init; } = [];

    /// <summary>The look that every owner has.</summary>
    public EMountRadevavoDkinId DefaultSkinId { get; init; }

    public bool HaveAnySkins => DefaultSkinId != EMountRadevavoDkinId.None || Skins.Length > 0;

    public int CountSkins => Skins.Length;

    /// <summary>For which players it exists.</summary>
    public MountSegmentData AppearSegmentData { get; init; } = new();

    public float GetGrowthValueAtEvolution(int evolution) =>
        GrowthValues.Length == 0 ? -1 : GrowthValues[Math.Clamp(evolution, 0, GrowthValues.Length - 1)];

    /// <summary>What it looks like with one star more than <paramref name="evolution"/>.</summary>
    public MountModelInfo? GetModelInfo(int evolution) =>
        models.Count == 0 ? null : models[Math.Clamp(evolution + 1 - basicLevelEvolution, 0, models.Count - 1)];

    /// <summary>The picture of the gun that a star gives it in place of another; few do.</summary>
    public string? NewGunOf(int stars)
    {
        if (GetModelInfo(stars - 1) is not { } model || model.template == GetModelInfo(stars - 2)!.template) return null;
        return Template.Find(model.template).Prototype.Need<IMountController>().MainGunInformation?.Gun.Prototype.Need<IGunController>().sprIconItemGun;
    }

    public MountRadevavoDkinInfo? GetSkinInfo(EMountRadevavoDkinId id) => Array.Find(Skins, skin => skin.SkinId == id);
}
