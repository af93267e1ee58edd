namespace Halvane.Game;

// What can be done on the way through the rooms.
public sealed partial class BlindBoxData
{
    /// <summary>Begins at the first room.</summary>
    public Deal PlayEvent => new(new PriceInfo(PriceInfo.Currency.BlindBoxTicket, Config.entryTicketPrice))
    {
        source = "the blind box",
        stands = () => BlindBoxSessionData is null,
        done = () =>
        {
            (_currentMap, _currentRound, BombBoxOpenTimes) = (0, 0, 0);
            BlindBoxSessionData = new() { FinalReward = Config.FinalReward.Clone() };
            FillRoom();
            BlindBoxAnalyticTracker.LogEventPlay();
        },
    };

    /// <summary>Puts the bomb out, so that the round goes on with the other boxes.</summary>
    public Deal ContinueAfterBomb => new(new PriceInfo(PriceInfo.Currency.BlindBoxTicket, Config.reviveTicketPrice * ((BlindBoxSessionData?.ReviveCount ?? 0) + 1)))
    {
        source = "the blind box",
        stands = () => BlindBoxSessionData is { IsOpenedBomb: true },
        done = () =>
        {
            var session = BlindBoxSessionData!;
            session.IsOpenedBomb = false;
            session.ReviveCount++;
            session.CacheRewardInCurrentRound.Find(static box => box.IsBomb)!.isGone = true;
        },
    };

    /// <summary>The boxes of this round. They stay the same until one has been opened.</summary>
    public IReadOnlyList<WSRewardSerializeDataEventBlindBox> GetAllBlindBoxInRound()
    {
        var session = BlindBoxSessionData!;
        if (session.CacheRewardInCurrentRound.Count > 0) return session.CacheRewardInCurrentRound;
        session.CacheRewardInCurrentRound = BlindBoxDraw.Fill(session.CachePoolRewardInfoAtMap, DataManager.Instance.randomProvider.GetOrCreateNewRandomObject(RandomProvider.BlindBox));
        DataManager.ExecuteSave();
        return session.CacheRewardInCurrentRound;
    }

    /// <summary>Whether the bomb among these boxes has been put out. There is never a second.</summary>
    public bool IsBombOut => BlindBoxSessionData?.CacheRewardInCurrentRound.Exists(static box => box is { IsBomb: true, isGone: true }) is true;

    /// <summary>Opens a box: its reward goes into the bag, and the next round begins. A bomb waits for an answer.</summary>
    public void OpenBlindBoxInRound(int index)
    {
        var session = BlindBoxSessionData!;
        var box = session.CacheRewardInCurrentRound[index];
        session.CachePoolRewardInfoAtMap[box.entry].limit--;
        if (box.IsBomb)
        {
            session.IsOpenedBomb = true;
            BombBoxOpenTimes++;
            BlindBoxAnalyticTracker.LogEventOpenBomb(this);
        }
        else
        {
            session.AddInventory(box);
            session.CacheRewardInCurrentRound = [];
            NextRound(session);
        }
        DataManager.ExecuteSave();
    }

    /// <summary>Leaves everything to the bomb.</summary>
    public void QuitAfterBomb()
    {
        BlindBoxSessionData = null;
        DataManager.ExecuteSave();
    }

    /// <summary>Leaves with all that he has won. Supplies that wait behind the last room are opened there.</summary>
    public List<WSRewardData> ClaimAndLeave()
    {
        if (BlindBoxSessionData is not { } session) return [];
        var given = Rewards.Give(Won.Select(static item => item.ToWSRewardData()), "the blind box");
        if (session.HasReachedFinalMap)
        {
            BlindBoxAnalyticTracker.LogEventVictory(this);
            OpenSupplies(session.FinalReward!, given);
        }
        else BlindBoxAnalyticTracker.LogEventClaim(this);
        QuitAfterBomb();
        return given;
    }

    static void OpenSupplies(WSRewardSerializeData final, List<WSRewardData> given)
    {
        if (!ItemInfo.IsSupplyBoxInShop(final.ItemID) || given.FindLast(one => one.item?.infoId == final.ItemID) is not { } chest) return;
        if (DataManager.Instance.shopData.Open(final.ItemID, final.Quantity).Make() is not { Count: > 0 } inside) return;
        given.Remove(chest);
        foreach (var one in inside) one.box = final.ItemID;
        given.AddRange(inside);
    }

    /// <summary>He comes in. Who has run away from a bomb has given up.</summary>
    public void NotificationOpenMainPanel()
    {
        BlindBoxAnalyticTracker.LogEventOpen();
        HadFirstDailySessionOpenBlindBoxPanel = true;
        if (BlindBoxSessionData is { IsOpenedBomb: true }) BlindBoxSessionData = null;
        DataManager.ExecuteSave();
    }

    void NextRound(BlindBoxSessionData session)
    {
        if (_currentRound + 1 < Config.mapRoundConfigs[_currentMap]) _currentRound++;
        else if (_currentMap + 1 < Config.mapRoundConfigs.Length)
        {
            (_currentMap, _currentRound) = (_currentMap + 1, 0);
            FillRoom();
        }
        else session.HasReachedFinalMap = true;
    }

    void FillRoom() => BlindBoxSessionData!.CachePoolRewardInfoAtMap = [.. Config.Pools.blindBoxPoolsRewardEntries[_currentMap].Select(static entry => entry.Clone())];
}
