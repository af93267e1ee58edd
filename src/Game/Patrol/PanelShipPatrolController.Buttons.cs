namespace Halvane.Game;

// What the player does here.
public sealed partial class PanelShipPatrolController
{
    bool isRefreshing;

    void OnButtonCollectClick()
    {
        BackendServices.LogCrashReport();
        var (level, first) = (Storage.CurrentActiveLevel + 1, Rules.LevelAt(Storage.CurrentActiveLevel).rewardDatas[0]);
        var hours = (int)((Storage.GetItemWithID(first.id)?.CurrentQuantity ?? 0) / first.speed);
        AnalyticEventManager.LogEvent("patrol_claim", new Dictionary<string, string> { ["value"] = $"{hours}", ["level"] = $"{level}" });
        patrol.ClaimItem();
        Storage.WaitingTimeInTicks = Now.AddSeconds(Rules.WaitingToCollectTimeInSeconds).Ticks;
        UpdateUIData();
        NewsChanged?.Invoke();
        MissionHandler.SendMessage(new MissionAutoPatrolMessage(level, hours));
        MessageBroker.Default.Publish(new MsgOrderedMissionUpdate(MissionInfomation.MissionValueType.CollectAutoPatrol, 1));
    }

    void OnButtonQuickCollectClick()
    {
        BackendServices.LogCrashReport();
        AnalyticEventManager.LogEvent("patrol_speed_up",
            new Dictionary<string, string> { ["count"] = $"{Storage.TimeSpeedUpInADay++}", ["level"] = $"{Storage.CurrentActiveLevel + 1}" });
        patrol.OnQuickClaim();
    }

    void OnButtonHelpClick()
    {
        BackendServices.LogCrashReport();
        PanelShipPatrolHelper.Open(Storage.CurrentActiveLevel);
    }

    /// <summary>A piece is done: several rows may say so together.</summary>
    void UpdateValueInMainPanel()
    {
        if (isRefreshing) return;
        isRefreshing = true;
        Background.After(RefreshDelay, () =>
        {
            isRefreshing = false;
            if (IsDestroyed || !IsActive) return;
            patrol.ReceiveItemToPool();
            UpdateUIData();
            NewsChanged?.Invoke();
        });
    }

    /// <summary>What came by a speed-up can be taken at once.</summary>
    void OpenCollecting()
    {
        Storage.WaitingTimeInTicks = Now.AddHours(-3).Ticks;
        UpdateButtonClaimStatus();
    }
}
