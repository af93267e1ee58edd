using Newtonsoft.Json;
using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game;

/// <summary>The pieces of the season's costumes that the player has found. Five make one, and each after that raises it by a level.</summary>
public sealed class ThreadOfFateSkinData : IThreadOfFateDataProvider
{
    public const int MaxSkinFragmentCount = 5;

    /// <summary>In the order in which they are shown. A season keeps those with which it began.</summary>
    public List<SkinFragmentData> _skinFragmentData = [];

    /// <summary>The mirror has greeted the player.</summary>
    public bool IsIntroShown;

    public IEnumerable<SkinFragmentData> Complete => _skinFragmentData.Where(static costume => costume.IsComplete);

    /// <summary>
    /// A season has begun, or goes on. Pieces that nothing could be made of wait with the player until then. A costume that he has from
    /// an earlier one begins whole, so that each piece raises it.
    /// </summary>
    public void InitData(IReadOnlyList<RadevavoDkinUnlockConfig> costumes)
    {
        if (_skinFragmentData.Count == 0)
            _skinFragmentData = [.. from costume in costumes
                                    let pieces = DataManager.Instance.mountData.GetMountDetail(costume.MountType)?.HaveRadevavoDkin(costume.MountSkinId) is true ? MaxSkinFragmentCount : 0
                                    select new SkinFragmentData
                                    {
                                        SkinMountType = costume.MountType, SkinId = costume.MountSkinId, UnlockMissionChapter = costume.UnlockMissionChapter,
                                        CountFragments = pieces, AnimatedFragments = pieces,
                                    }];
        UpdateSkinFragments();
    }

    /// <summary>Sews on the pieces that the player has received. Those that belong to no costume of the season, or to a ship that the game doesn't have, stay with him.</summary>
    /// <returns>Those that were sewn on, and what he has got for those that were too many.</returns>
    public List<WSRewardData> UpdateSkinFragments()
    {
        var (player, received) = (DataManager.Instance, new List<WSRewardData>());
        foreach (var costume in _skinFragmentData)
        {
            var pieces = costume.Look is null ? 0 : player.playerData.GetStackableItemNum(costume.SkinItem);
            if (pieces == 0 || player.mountData.GetMountDetail(costume.SkinMountType) is not { } ship) continue;
            player.playerData.MinusStackableItemNum(costume.SkinItem, pieces);
            var (wasComplete, sewn) = (costume.IsComplete, 0);
            for (; sewn < pieces && !costume.IsHighest; sewn++)
            {
                costume.CountFragments = Math.Min(costume.CountFragments + 1, MaxSkinFragmentCount);
                if (costume.IsComplete) ship.RecordObtainedRadevavoDkin(costume.SkinId);
            }
            if (sewn > 0)
                received.Add(new(costume.SkinItem, sewn) { waits = wasComplete ? Texts.Get("Events/ThreadOfFate_Raised", costume.Look!.SkinTitle, costume.Level) : null });
            if (sewn == pieces) continue;
            foreach (var instead in Rewards.Give([new(ItemInfo.ItemID.diamond, (pieces - sewn) * costume.Spare)], "costume pieces that were too many"))
            {
                instead.waits = Texts.Get("Events/ThreadOfFate_Spare", costume.Look!.SkinTitle);
                received.Add(instead);
            }
        }
        return received;
    }

    /// <summary>Each piece is a costume's as soon as the player has it.</summary>
    public IEnumerable<WSRewardData> GetAllRewardsWhenEventEnd() => [];

    public void Reset()
    {
        _skinFragmentData = [];
        IsIntroShown = false;
    }

    /// <summary>A costume, and how much of it there is.</summary>
    public sealed class SkinFragmentData
    {
        public IMountInfo.MountType SkinMountType;
        public EMountRadevavoDkinId SkinId;
        public int CountFragments;

        /// <summary>From which chapter of the missions on it can be looked at.</summary>
        public int UnlockMissionChapter;

        /// <summary>How many pieces the player has seen fly into the mirror.</summary>
        public int AnimatedFragments;

        public bool IsComplete => CountFragments >= MaxSkinFragmentCount;

        /// <summary>How good it has become; 0 as long as it isn't whole.</summary>
        public int Level => IsComplete ? DataManager.Instance.mountData.GetMountDetail(SkinMountType)?.GetRadevavoDkinData(SkinId)?.Level ?? 0 : 0;

        /// <summary>Further pieces would change nothing.</summary>
        public bool IsHighest => Level >= MountRadevavoDkinData.MaxLevel;

        /// <summary>The diamonds for each of those.</summary>
        public int Spare => SkinItem == ThreadOfFate_MythicPiece ? 60 : 30;

        public bool IsSeenWhole => AnimatedFragments >= MaxSkinFragmentCount;

        public bool HasNews => AnimatedFragments < CountFragments;

        public bool IsUnlocked => ThreadOfFateStorage.Instance.Data._missionsData.Chapter >= UnlockMissionChapter;

        public IMountInfo? Ship => GameInformation.instance.MountMasterConfig.GetMountInfo(SkinMountType);

        /// <summary>Null for one that this version of the game doesn't have.</summary>
        public MountRadevavoDkinInfo? Look => Ship?.GetSkinInfo(SkinId);

        /// <summary>Its pieces.</summary>
        public ItemInfo.ItemID SkinItem => Look?.SkinTier switch
        {
            EMountRadevavoDkinTier.Legend => ThreadOfFate_LegendPiece,
            EMountRadevavoDkinTier.Mythic => ThreadOfFate_MythicPiece,
            _ => none,
        };

        /// <summary>For those who are told what they have got.</summary>
        public WSRewardData AsReward => new(new StackableItemData(RadevavoDkin_Compensation, 1)
        {
            extent = JsonConvert.SerializeObject(new MountRadevavoDkinUtils.ServerMountRadevavoDkinInfo(SkinMountType, SkinId)),
        });
    }
}
