using Newtonsoft.Json;

namespace Halvane.Game;

/// <summary>What the shop knows of the player.</summary>
public sealed partial class ShopData : IDaily
{
    /// <summary>The chapters whose packs were bought.</summary>
    public List<int>? boughtChapterPack;

    /// <summary>The last chapter whose pack was offered on the world map.</summary>
    public int lastChapterPackShowUnlockPopup;

    /// <summary>The newest chapter whose pack the player has looked at.</summary>
    public int lastSawChapterPack = -1;

    /// <summary>After so many more defeats the packs are offered again; 0 before the first.</summary>
    public int loseBattleCountToShowChapterPack;

    /// <summary>The player has lost that often, and was not offered them since.</summary>
    [JsonMapperIgnore] public bool MayNeedChapterPack { get; set; }

    public List<ChestGuaranteeByStarData>? chestGuaranteeByStarDatas;

    /// <summary>The counters of a kind of chest, which begin with the first one.</summary>
    public List<ChestGuaranteeByStarData> GetGuaranteeData(ItemInfo.ItemID chestId)
    {
        var all = chestGuaranteeByStarDatas ??= [];
        foreach (var promise in GameInformation.instance.GetChestInfo(chestId)?.guarantees ?? [])
            if (!all.Exists(one => one.itemID == chestId && one.star == promise.star)) all.Add(new() { itemID = chestId, openNeed = promise.openNeed, star = promise.star });
        return all.FindAll(one => one.itemID == chestId);
    }

    /// <summary>Tells after how many more there is something rare for sure, unless an operator keeps that quiet.</summary>
    public string PromisesOf(ItemInfo.ItemID chest, string between = "   ") => !BackendServices.GetBoolValueRemoteConfig(RemoteConfigKey.kEnableGuaranteeShop) ? ""
        : string.Join(between,
            from promise in GetGuaranteeData(chest)
            where GameInformation.instance.GetChestInfo(chest)?.CanPromise(promise.star) != false
            orderby promise.star descending
            select Texts.Get("Item/GuaranteeNew", promise.star, Math.Max(1, promise.openNeed - promise.currentCounter)));

    /// <summary>Brings it up to date after it was read.</summary>
    public void ValidateData()
    {
        ValidateGuarantee();
        CheckAndFixDateTimeBug();
    }

    public void OnNewDay(MsgOnNewDateSanFranciscoTime date) => DailyShopManager.ResetDailyShopOnNewCycle();

    /// <summary>Takes over what the remote configuration promises. What cannot be read changes nothing.</summary>
    public void ValidateGuarantee()
    {
        var all = chestGuaranteeByStarDatas ??= [];
        foreach (var promise in Read(BackendServices.GetValueRemoteConfig(RemoteConfigKey.kShopChestGuaranteeByStar)))
            if (all.Find(one => one.itemID == promise.itemID && one.star == promise.star) is { } known) known.BindFrom(promise);
            else all.Add(promise);
    }

    static List<ChestGuaranteeByStarData> Read(string text)
    {
        try
        {
            return JsonConvert.DeserializeObject<List<ChestGuaranteeByStarData>>(text) ?? [];
        }
        catch (JsonException problem)
        {
            Log.Warn($"The chests' promises from afar cannot be read: {problem.Message}");
            return [];
        }
    }

    public void AddBoughtChapterPack(int chapter)
    {
        if (!BoughtChapterPack(chapter)) (boughtChapterPack ??= []).Add(chapter);
    }

    public bool BoughtChapterPack(int chapter) => boughtChapterPack?.Contains(chapter) == true;

    /// <summary>The packs of the chapters that the player has come to.</summary>
    public List<ChapterPackInfo> GetCurrentChapterPacks() =>
        GameInformation.instance.GetChapterPackInfos().FindAll(pack => pack.chapter <= DataManager.Instance.storyModeData.currentStage + 1 && !BoughtChapterPack(pack.chapter));

    public bool HasAnyChapterPack => GetCurrentChapterPacks().Count > 0;

    public bool HasNewChapterPack => GetCurrentChapterPacks() is [.., var newest] && newest.chapter > lastSawChapterPack;

    /// <summary>A battle of the story was lost.</summary>
    public void OnLost()
    {
        if (loseBattleCountToShowChapterPack < 1) RefreshLoseBattleToShowChapterPack();
        if (--loseBattleCountToShowChapterPack == 0) MayNeedChapterPack = true;
    }

    void RefreshLoseBattleToShowChapterPack()
    {
        var (least, most) = (BackendServices.GetIntValueRemoteConfig(RemoteConfigKey.kLoseTimeAutoPopupChapterPackMin),
            BackendServices.GetIntValueRemoteConfig(RemoteConfigKey.kLoseTimeAutoPopupChapterPackMax));
        loseBattleCountToShowChapterPack = World.Current.Random.Next(least, Math.Max(least, most) + 1);
    }

    public void SawChapterPack(ChapterPackInfo pack)
    {
        if (pack.chapter <= lastSawChapterPack) return;
        lastSawChapterPack = pack.chapter;
        MainMenuScreenController.instance?.CalculateBadgeForPanel(MainMenuScreenController.HomeNotificationBadgeType.Shop);
    }
}
