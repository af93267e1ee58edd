namespace Halvane.Game;

public enum ESegmentMapDifficulty { Base, Casual, Hardcore }

public enum ESegmentMountHp { Base, Casual, Hybrid }

public enum ESegmentAdRuleset { Base, Ads, Hybrid, Iap }

/// <summary>What kind of player this one is taken for: how hard his battles are, how many hearts he has, which adverts he sees.</summary>
public sealed class SegmentPlayerConfig
{
    public ESegmentMapDifficulty _mapDifficultySegment;
    public ESegmentMountHp _mountHpSegment;
    public ESegmentAdRuleset _adRulesetSegment;

    public override string ToString() => $"[mapDifficulty: {_mapDifficultySegment}, mountHpSegment: {_mountHpSegment}, adRulesetSegment: {_adRulesetSegment}]";
}

/// <summary>Keeps a player's segments on the device while the player's data begins anew.</summary>
public static class SegmentPlayerConfigFactory
{
    const string MapDifficulty = "key_segment_map_difficulty", MountHp = "key_segment_mount_hp", AdRuleset = "key_segment_ad_ruleset";

    public static void CacheSegmentConfig(SegmentPlayerConfig? config)
    {
        if (config is null) return;
        BackendServices.LogCrashReport($"Cache PlayerPrefs for segment player config: {config}");
        StoredSettings.SetInt(MapDifficulty, (int)config._mapDifficultySegment);
        StoredSettings.SetInt(MountHp, (int)config._mountHpSegment);
        StoredSettings.SetInt(AdRuleset, (int)config._adRulesetSegment);
        StoredSettings.Save();
    }

    /// <summary>Gives back what was kept, once; null where any of it is missing.</summary>
    public static SegmentPlayerConfig? RestoreCachedSegmentConfig()
    {
        string[] keys = [MapDifficulty, MountHp, AdRuleset];
        var kept = keys.All(StoredSettings.HasKey) ? new SegmentPlayerConfig
        {
            _mapDifficultySegment = Kept<ESegmentMapDifficulty>(MapDifficulty),
            _mountHpSegment = Kept<ESegmentMountHp>(MountHp),
            _adRulesetSegment = Kept<ESegmentAdRuleset>(AdRuleset),
        } : null;
        foreach (var key in keys) StoredSettings.DeleteKey(key);
        if (kept is not null) BackendServices.LogCrashReport($"Restored cached segment player: {kept}");
        return kept;
    }

    /// <summary>A number that means nothing is taken for the usual player.</summary>
    static T Kept<T>(string key) where T : struct, Enum => Enum.GetValues<T>().ElementAtOrDefault(StoredSettings.GetInt(key));
}
