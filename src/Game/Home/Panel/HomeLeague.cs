using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game;

/// <summary>What a league that has ended brings: the server tells it page by page, and home shows it.</summary>
public sealed class HomeLeague : Component
{
    const int MostLeaguePages = 20;

    /// <summary>So long after the day has turned the server has its places, also by a clock that is a little slow.</summary>
    const float ReckoningSeconds = 3;

    bool finishedLoadLeagueReward;
    Routine asking;

    static LeaderboardDataV2 League => DataManager.Instance.leaderboardDataV2;

    /// <summary>Who is at home when the day turns hears at once how it has ended for him.</summary>
    protected override void OnCreate() => MessageBroker.Default.Subscribe<MsgOnNewDateSanFranciscoTime>(this, _ => this.After(ReckoningSeconds, Fetch));

    /// <summary>Tells the server what it has missed, and fetches what there is to be had.</summary>
    public void Fetch()
    {
        // The same page would be taken in twice.
        if (!asking.IsOver) return;
        ReceivedGifts.Tell().Forget();
        WebserviceHelper.Instance.PostBestTeam().Forget();
        Background.Start(asking = LoadAllServerRewardData());
    }

    /// <summary>Asks for page after page, each time from where the last one has ended, until one brings nothing.</summary>
    async Routine LoadAllServerRewardData()
    {
        finishedLoadLeagueReward = false;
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
                if (last is not ({ mails.Count: > 0 } or { dailyMatchResult: not null } or { seasonResult: not null } or { numberOfInactiveDay: >= 1 })) break;
            }
        }
        finally
        {
            // Somebody may wait to show what has come.
            finishedLoadLeagueReward = true;
            if (!IsDestroyed && League is { daysToTell.Count: > 0 } or { daysAwayToTell: >= 1 }) MessageBroker.Default.Publish(new MsgRequestShowUI(QueueShowUI.UIType.League, done => Tell(done).Forget()));
            if (MainMenuScreenController.instance is { IsAtHomeScreenWithoutTutorial: true }) MessageBroker.Default.Publish(new MsgStartShowUI());
        }
    }

    /// <summary>The server never sends a page again once its version is known, so its mails are put away first.</summary>
    void TakeIn(WSLeagueRewardResponse page)
    {
        var data = DataManager.Instance;
        // The server doesn't know how far its pilots have come.
        foreach (var mail in page.mails ?? [])
            if (mail is { kind: MailDetail.MailType.League, reward: { } prize }) mail.reward = GoldWorth.Grown(prize);
        var prizes = page.mails?.FindAll(static mail => mail is { kind: MailDetail.MailType.League, reward.item.infoId: gold or diamond }) ?? [];
        // What one week has brought is one letter.
        if (prizes is [var first, _, ..]) data.mailBoxData.CreateAndAddNewMail(first.id ?? "", MailTexts.Localized("Leaderboard/TrophyPrizes"), "", first.kind, [.. prizes.Select(static mail => mail.reward!)], first.timeLeft);
        else prizes.Clear();
        foreach (var mail in page.mails?.Except(prizes) ?? []) TakeIn(mail);
        if (page.dailyMatchResult is { } match)
        {
            EndlessModeWeeklyResultController.SendPrize(match);
            (League.daysToTell ??= []).Add(new() { top3 = match.top3, rankMe = match.rankMe, me = match.me });
        }
        if (page.numberOfInactiveDay >= 1)
        {
            DailyInactiveInfoController.GivePrize(page.numberOfInactiveDay);
            League.daysAwayToTell += page.numberOfInactiveDay;
        }
        if (page.seasonResult is not null) data.lastReceiveEndSeasonReward = DateTimeHelper.Instance.GetTimeNow();
        data.rewardVersion = page.version;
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

    /// <summary>Shows what the league has brought, one after the other, each once.</summary>
    public async Task Show()
    {
        await Until(() => finishedLoadLeagueReward || IsDestroyed);
        while (!IsDestroyed && League.daysToTell is [var match, ..] untold)
        {
            untold.RemoveAt(0);
            DataManager.ExecuteSave();
            await EndlessModeWeeklyResultController.Open(match).TaskClosed();
        }
        var days = League.daysAwayToTell;
        if (IsDestroyed || days < 1) return;
        League.daysAwayToTell = 0;
        DataManager.ExecuteSave();
        await DailyInactiveInfoController.Open(days).TaskClosed();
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
