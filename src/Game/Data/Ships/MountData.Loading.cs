/*
 * Brings a loaded hangar in line with the ships, skills and rules that the game knows now.
 * ValidateData empties the cached choice, sets unknown ships aside, adds missing ones, sorts, sees
 * to it that an own ship is flown, and repairs each record through Complete. That ends in
 * ReCheckAllSkills, so skills are unlocked by stars after their data was overridden.
 * SyncRemoteData changes the master data in Ships, not the player's records; CheckAppearSegments
 * reads myInfo of each ship in the list and so relies on unknown ones being gone.
 */
using Newtonsoft.Json;

namespace Halvane.Game;

// What is done each time the player's data was loaded, in this order.
public sealed partial class MountData
{
    const int SkillSlots = 7;

    /// <summary>Lets the remote configuration change the ways to the ships.</summary>
    public void SyncRemoteData()
    {
        var text = BackendServices.GetValueRemoteConfig(RemoteConfigKey.kCustomMountInfo);
        if (string.IsNullOrWhiteSpace(text)) return;
        try
        {
            // The whole text is parsed before the first entry is applied, so malformed JSON
            // changes no ship. Entries whose ship isn't found are skipped.
            foreach (var entry in JsonConvert.DeserializeObject<List<MountCustomData>>(text) ?? [])
                Ships.GetMountInfo(entry.MountType)?.SyncCustomData(entry);
        }
        catch (JsonException fault)
        {
            Log.Warn($"The remote ship rules cannot be read: {fault.Message}");
        }
    }

    /// <summary>Completes the hangar: new ships, new skills, and always one to fly.</summary>
    public void ValidateData()
    {
        ResetCurrentMountDetail();
        // Must come before the sorting and Complete, which read myInfo without a null check.
        UnknownThings.SetAside(listMountDetail ??= [], ref unknownMounts, static ship => ship.myInfo is not null);
        foreach (var type in Ships.ListEnabledMountTypes) AddNewMount(type);
        listMountDetail = [.. listMountDetail.OrderBy(ship => ship.myInfo.OrderInList)];

        // With the cache emptied above, the getter looks the ship up by currentMountType. The
        // setter ignores a ship that isn't summoned, so ForcedSummon goes first.
        if (currentMountDetail is not { hasSummoned: true } && GetMountDetail(IMountInfo.MountType.Pellit_00) is { } first)
        {
            first.ForcedSummon(sendNotification: true);
            currentMountDetail = first;
            originalMountType = first.mountType;
        }
        foreach (var ship in listMountDetail) Complete(ship);
        RegisterToReferenceClearance();
    }

    public void OnNewDay(MsgOnNewDateSanFranciscoTime date) => IsCanShowBalloon = true;

    public void SyncCachedData()
    {
        foreach (var ship in listMountDetail) ship.SyncCachedData();
    }

    /// <summary>Finds out anew which of the ships that only some players see this one sees.</summary>
    public void CheckAppearSegments()
    {
        // The else belongs to the inner if: ships that don't appear by segments stay as they are.
        foreach (var ship in listMountDetail)
            if (ship.myInfo.IsAppearBySegments)
                if (ship.myInfo.AppearSegmentData.IsMatchMountSegments()) ship.ActivateForAppearSegments();
                else ship.DeactivateForAppearSegments();
    }

    /// <summary>Lets a ship use all that its stars allow.</summary>
    public static void ReCheckAllSkills(MountDetail ship)
    {
        ship.activeSkills.ForEach(skill => skill.Unlock(ship.LevelEvolution));
        ship.passiveSkills.ForEach(skill => skill.Unlock(ship.LevelEvolution));
        ship.bonusEffects.ForEach(effect => effect.Unlock(ship.LevelEvolution));
    }

    static void Complete(MountDetail ship)
    {
        ship.mountUnlockByAdsProgress ??= new();
        // Five stored levels get two ones added; null or a longer list stays untouched.
        if (ship.levelSkills is { Count: < SkillSlots } levels) levels.AddRange(Enumerable.Repeat(1, SkillSlots - levels.Count));
        var info = ship.myInfo;

        if (info.MustUnlockByAds && !ship.hasSummoned && ship.mountUnlockByAdsProgress.TotalAdsWatched >= info.CurrentAdsUnlockData.NumAdsRequiredToSummon)
            ship.ForcedSummon(sendNotification: true);
        // Zip pairs by position and stops at the shorter list.
        foreach (var (entry, skill) in info.PassiveSkillInfo.SkillsInfo.Zip(ship.passiveSkills))
            if (entry.ForceOverrideCurrent) skill.OverrideSkillInfo(entry.Info);
        foreach (var (entry, effect) in info.BonusEffectInfo.EffectsInfo.Zip(ship.bonusEffects))
            if (entry.ForceOverrideCurrent) effect.OverrideBonusInfo(entry.Info);
        if (ship.SelectedRadevavoDkinId == EMountRadevavoDkinId.None) ship.SetRadevavoDkinAsCurrent(info.DefaultSkinId);
        ReCheckAllSkills(ship);
    }
}
