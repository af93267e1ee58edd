using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game;

/// <summary>What a league that has ended brings: the server tells it page by page, and home shows it.</summary>
public sealed class HomeLeague : Component
{
    const int MostLeaguePages = 20;

    readonly List<WSLeagueRewardResponse> listServerReward = [];
    bool finishedLoadLeagueReward;

    /// <summary>Tells the server what it has missed, and fetches what there is to be had.</summary>
    public void Fetch()
    {
        ReceivedGifts.Tell().Forget();
        WebserviceHelper.Instance.PostBestTeam().Forget();
        Background.Start(LoadAllServerRewardData());
    }

    /// <summary>Asks for page after page, each time from where the last one has ended.</summary>
    async Routine LoadAllServerRewardData()
    {
        finishedLoadLeagueReward = false;
        listServerReward.Clear();
        try
        {
            var isKnown = await LeagueAccount.Tell();
            for (var page = 0; isKnown && page < MostLeaguePages && Internet.Current.IsReachable; page++)
            {
                var (isAnswered, last) = (false, default(WSLeagueRewardResponse));
                var data = DataManager.Instance;
                WebserviceHelper.Instance.LoadOfflineLeagueEndReward(data.rewardVersion, Device.Id, data.playerData.socialId, (ok, _, answer) =>
                {
                    isAnswered = true;
                    if (!ok || answer is null) return;
                    TakeIn(answer);
                    // Only now: a page that could not be put away would come again, and again.
                    last = answer;
                });
                await Until(() => isAnswered || IsDestroyed);
                if (IsDestroyed) return;
                if (last is null) Log.Warn("The league's rewards did not come.");
                if (last?.mails is not { Count: > 0 }) break;
            }
        }
        finally
        {
            // Somebody may wait to show what has come.
            finishedLoadLeagueReward = true;
            if (listServerReward.Exists(static page => page is { dailyMatchResult: not null } or { numberOfInactiveDay: >= 1 })) MessageBroker.Default.Publish(new MsgRequestShowUI(QueueShowUI.UIType.League, done => Tell(done).Forget()));
            if (MainMenuScreenController.instance is { IsAtHomeScreenWithoutTutorial: true }) MessageBroker.Default.Publish(new MsgStartShowUI());
        }
    }

    /// <summary>The server never sends a page again once its version is known, so its mails are put away first.</summary>
    void TakeIn(WSLeagueRewardResponse page)
    {
        var data = DataManager.Instance;
        var prizes = page.mails?.FindAll(static mail => mail is { kind: MailDetail.MailType.League, reward.item.infoId: gold or diamond }) ?? [];
        // What one week has brought is one letter.
        if (prizes is [var first, _, ..]) data.mailBoxData.CreateAndAddNewMail(first.id ?? "", Texts.Get("Leaderboard/TrophyPrizes"), "", first.kind, [.. prizes.Select(static mail => mail.reward!)], first.timeLeft);
        else prizes.Clear();
        foreach (var mail in page.mails?.Except(prizes) ?? []) TakeIn(mail);
        if (page.dailyMatchResult is { } match) EndlessModeWeeklyResultController.SendPrize(match);
        if (page.numberOfInactiveDay >= 1) DailyInactiveInfoController.GivePrize(page.numberOfInactiveDay);
        if (page.seasonResult is not null) data.lastReceiveEndSeasonReward = DateTimeHelper.Instance.GetTimeNow();
        data.rewardVersion = page.version;
        listServerReward.Add(page);
        DataManager.ExecuteSave();
    }

    static void TakeIn(WSMail mail)
    {
        var data = DataManager.Instance;
        switch (mail.reward?.item)
        {
            case { infoId: RemoveAds }:
                data.isPayingUser = true;
                data.playerData.listPurchasedIAP.Add(new() { iapId = "system-remove-ads", orderId = "999999", version = VersionInfoData.fullVersionCode, purchasedDate = DateTimeHelper.Instance.GetTimeNow() });
                QMAdsHelper.Instance.HideBanner();
                return;
            case { infoId: BestScoreInLeaderboard, quantity: var best }:
                data.bestScoreInWeek2 = best;
                return;
        }
        // The server names pets and equipment; their skills and stats are drawn here.
        if (mail.reward is { type: WSRewardData.RewardType.pet, pet: { } pet }) mail.reward.pet = UtilitiesForWebserviceOffline.CreateNewPetDetail(pet.petType, pet.levelEvolution) ?? pet;
        if (mail.reward is { type: WSRewardData.RewardType.equipment, equipment: { } gear }) mail.reward.equipment = UtilitiesForWebserviceOffline.CreateNewEquipmentDetail(gear.infoId, gear.rarity);
        MailBoxData.HandleServerMailWithReward(mail);
    }

    /// <summary>Shows what the league has brought, one after the other.</summary>
    public async Task Show()
    {
        await Until(() => finishedLoadLeagueReward || IsDestroyed);
        foreach (var page in listServerReward.ToArray())
        {
            if (IsDestroyed) return;
            if (page.dailyMatchResult is { } match) await EndlessModeWeeklyResultController.Open(match).TaskClosed();
        }
        // Where a week has ended meanwhile they come in parts.
        if (!IsDestroyed && listServerReward.Sum(static page => page.numberOfInactiveDay) is >= 1 and var days) await DailyInactiveInfoController.Open(days).TaskClosed();
    }

    async Task Tell(Action done)
    {
        try
        {
            await Show();
        }
        finally
        {
            done();
        }
    }
}
