using Halvane.Game.Battle;

namespace Halvane.Game;

// What the program must know of battles: what comes of one in which it was closed or lost power, and what the player hears of that at the next start.
public sealed partial class ApplicationManager
{
    const string
        ClosedSetting = "IS_CLOSE_APP", StateSetting = "LAST_GAME_STATE", ModeSetting = "LAST_GAMEPLAY_MODE",
        StartSetting = "HAS_START", EndSetting = "HAS_END", StaminaSetting = "LAST_COMSUME_STAMINA", PaidSetting = "PAID_STAMINA", TicketSetting = "PAID_TICKET", GoldSetting = "CLOSED_FLIGHT_GOLD";

    /// <summary>Nobody waits for them, and all of home is new to look at.</summary>
    const float SecondsOfNews = 5;

    /// <summary>The story's map from which on waves are mixed.</summary>
    public const int StageUnlockMixedWave = 10;

    bool isLastBattleSettled;

    /// <summary>Whether a battle has begun.</summary>
    public static bool HasStart { get => StoredSettings.GetInt(StartSetting) == 1; set => StoredSettings.SetInt(StartSetting, value ? 1 : 0); }

    /// <summary>Whether that battle has come to its end.</summary>
    public static bool HasEnd { get => StoredSettings.GetInt(EndSetting) == 1; set => StoredSettings.SetInt(EndSetting, value ? 1 : 0); }

    /// <summary>What it has cost.</summary>
    public static int LastComsumeStamina { get => StoredSettings.GetInt(StaminaSetting); set => StoredSettings.SetInt(StaminaSetting, value); }

    /// <summary>What was paid for a battle whose ship still waits for its first touch. All of it comes back if it never begins.</summary>
    public static int PaidStamina { get => StoredSettings.GetInt(PaidSetting); set => StoredSettings.SetInt(PaidSetting, value); }

    /// <summary>The event that a ticket was paid to for it, by its id; empty for none.</summary>
    public static string PaidTicket { get => StoredSettings.GetString(TicketSetting); set => StoredSettings.SetString(TicketSetting, value); }

    /// <summary>What a battle has brought whose results nobody has seen, as he closed the game in it.</summary>
    public static int GoldOfClosedFlight { get => StoredSettings.GetInt(GoldSetting); set => StoredSettings.SetInt(GoldSetting, value); }

    /// <summary>Whether a battle's results are on the screen.</summary>
    public static bool IsShowingGameOver { get => Now.IsShowingGameOver; set => Now.IsShowingGameOver = value; }

    /// <summary>Gives back half of what a battle has cost, where battles cost anything. Once: it may be closed right after it was given up.</summary>
    /// <returns>So many wings.</returns>
    public static int CheckForRefundStamina(GameSetting.GamePlayMode mode, int spent)
    {
        var back = Battles.Of(mode).IsRefunded ? spent / 2 : 0;
        DataManager.Instance.playerData.staminaInfo.stamina += back;
        LastComsumeStamina = 0;
        return back;
    }

    /// <summary>The first touch. It is written down now: where the power fails, nobody can do it any more.</summary>
    public static void NoteStartOfBattle()
    {
        // Only now is it used up: whoever calls a flight off gets all of it back.
        if (PaidStamina > 0) MessageBroker.Default.Publish(new MsgOrderedMissionUpdate(MissionInfomation.MissionValueType.UseStamina, PaidStamina));
        (PaidStamina, PaidTicket) = (0, "");
        StoredSettings.SetInt(ClosedSetting, 1);
        StoredSettings.SetString(ModeSetting, $"{GameSetting.gamePlayMode}");
        StoredSettings.SetString(StateSetting, $"{GamePlayManager.State.play}");
        // The ship must not wait for the disk.
        if (StoredSettings.Saving() is { } write) Background.Aside(() =>
        {
            write();
            return true;
        }).Forget();
    }

    async Task TaskSettleLastBattle()
    {
        await Until(static () => DataManager.IsInited);
        var news = SettleLastBattle();
        StoredSettings.SetInt(ClosedSetting, 0);
        StoredSettings.SetString(StateSetting, $"{GamePlayManager.State.none}");
        StoredSettings.SetString(ModeSetting, $"{GameSetting.GamePlayMode.None}");
        (LastComsumeStamina, PaidTicket, GoldOfClosedFlight, HasStart, HasEnd) = (0, "", 0, false, false);
        // What was given back must not be given again, even if the program is killed now.
        StoredSettings.Save();
        isLastBattleSettled = true;
        if (news is null) return;
        await Until(static () => !SceneLoader.Instance.IsLoading && MainMenuScreenController.instance is { IsAtHomeScreenWithoutTutorial: true });
        Toasts.Say(news, "info", seconds: SecondsOfNews);
    }

    /// <summary>Gives back what is due for it, and has what the player should hear of it; null for nothing.</summary>
    static string? SettleLastBattle()
    {
        var stamina = DataManager.Instance.playerData.staminaInfo;
        if (PaidStamina > 0 || PaidTicket != "")
        {
            if (PaidTicket is not "" and var id) Battles.OfEvents.OfType<EventRun>().FirstOrDefault(run => run.Data?.eventId == id)?.Data!.ReturnKey();
            DataManager.Instance.playerData.GiveBackStamina();
            DataManager.ExecuteSave();
            return Texts.Get("Home/FlightNeverBegan");
        }
        if (GoldOfClosedFlight is > 0 and var gold) return Texts.Get("Home/FlightClosed", gold);
        if (StoredSettings.GetInt(ClosedSetting) != 1 || !HasStart || HasEnd
            || Stored<GamePlayManager.State>(StateSetting) is not (GamePlayManager.State.buyConsumableItem or GamePlayManager.State.play)) return null;
        var before = stamina.stamina;
        CheckForRefundStamina(Stored<GameSetting.GamePlayMode>(ModeSetting), LastComsumeStamina);
        DataManager.ExecuteSave();
        return stamina.stamina > before ? Texts.Get("Home/FlightCutOff") : null;
    }

    void NoteBattle()
    {
        // Until then the notes of the last time are still needed.
        if (!isLastBattleSettled) return;
        StoredSettings.SetInt(ClosedSetting, 1);
        StoredSettings.SetString(ModeSetting, $"{GameSetting.gamePlayMode}");
        // On its way out it may say that it is there no more.
        if (GamePlayManager.FindInstance() is { } battle) StoredSettings.SetString(StateSetting, $"{battle.currentState}");
    }

    static T Stored<T>(string key) where T : struct => Enum.TryParse<T>(StoredSettings.GetString(key), out var value) ? value : default;
}
