using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game;

/// <summary>Keeps what the player has reached in the thread of fate.</summary>
[UserStorage(7)]
public sealed class ThreadOfFateStorage : BaseUserStorage
{
    /// <summary>Nobody keeps them: a letter tells what they have become.</summary>
    static readonly List<ItemInfo.ItemID> ExcludedExpireRewards = [ThreadOfFate_Exp, ThreadOfFate_Token];

    /// <summary>The player was there when the season ended, and has been told.</summary>
    public bool IsEndKnown;

    ThreadOfFateData? _data;

    public static ThreadOfFateStorage Instance => StorageHelper.Instance.GetStorage<ThreadOfFateStorage>()!;

    public ThreadOfFateData Data => _data ??= new();

    public override string FileName => "OLD_ThreadOfFateStorageData";

    public override string FileName3 => "ThreadOfFateStorageDataV3";

    public override object? SerializedObject => _data;

    protected override void ResetToDefaultValue() => Take(new());

    protected override void OnLoadDataJson(string json) => Take(JsonFieldOnlyMapper.ToObject<ThreadOfFateData>(json));

    public override void ResetOnNewDay() => Data.ResetDaily();

    /// <summary>
    /// The event is over: gives what was earned and not taken, remembers it for the menu, and begins anew. A part whose
    /// rewards can't be given keeps them until they can.
    /// </summary>
    public void Settle()
    {
        List<WSRewardData> given = [];
        var costumes = Data._skinData;
        var before = costumes.Complete.ToArray();
        ExceptionLogger.Guard(() => given.AddRange(Give(MailBoxData.ExtractThreadOfFateResources())));
        foreach (var part in Data.Parts)
            ExceptionLogger.Guard(() =>
            {
                given.AddRange(Give(part.GetAllRewardsWhenEventEnd()));
                // Their last pieces were among the rewards, so the player has them by now.
                if (part == costumes) given.AddRange(costumes.Complete.Except(before).Select(static costume => costume.AsReward));
                part.Reset();
            });
        // Who was away for long may not have seen those of the season before.
        Data.ListExpireRewards = InventoryHelper.GroupAndFilterReward([.. Data.ListExpireRewards, .. given], ExcludedExpireRewards);
        Data.IsOpenFirstTime = true;
        Save();
    }

    /// <summary>Shows, once, what the last season has left behind.</summary>
    public static async Task TaskShowExpiredRewards(Action onClosed)
    {
        var left = Instance.Data.ListExpireRewards;
        if (left.Count > 0)
        {
            Instance.Data.ListExpireRewards = [];
            Instance.Save();
            await PopupManager.Instance.CreateSplitPopupMultiRewardAsync(left, why: Instance.IsEndKnown ? null : Texts.Get("Events/ThreadOfFate_ExpiredEventNotice"), leadsOn: false);
        }
        Instance.IsEndKnown = false;
        onClosed();
    }

    /// <summary>What the player does counts for these missions from now on, and no longer for those of whoever played before.</summary>
    void Take(ThreadOfFateData? data)
    {
        _data = data;
        Data._missionsData.ActiveRunningMission();
    }

    static List<WSRewardData> Give(IEnumerable<WSRewardData> rewards) => Rewards.Give(rewards, "the end of the thread of fate");
}
