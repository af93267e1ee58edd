using Halvane.Game.Battle;

namespace Halvane.Game;

// A battle that was cut short costs only half.
public sealed partial class ApplicationManager
{
    public static int LastComsumeStamina => StoredSettings.GetInt("LAST_COMSUME_STAMINA");

    public static void CheckForRefundStamina(GameSetting.GamePlayMode mode, int spent)
    {
        if (mode is GameSetting.GamePlayMode.StoryMode or GameSetting.GamePlayMode.GoldenTomb or GameSetting.GamePlayMode.ShipDungeon)
            DataManager.Instance.playerData.staminaInfo.stamina += spent / 2;
    }
}
