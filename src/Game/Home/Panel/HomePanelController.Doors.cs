using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game;

// By these names the rest of the game asks for what the parts of the home screen do.
public sealed partial class HomePanelController
{
    /// <summary>Called with each level that the player comes to.</summary>
    public Action<int>? OnLevelUp { get => portrait.OnLevelUp; set => portrait.OnLevelUp = value; }

    public void SetLevel(int level, int exp, bool animated, bool isCheckLevelUp) => portrait.Show(level, exp, animated, isCheckLevelUp);

    public void ShowEffectAndGainExp(int exp, Vector3 fromPosition, Action? onFinished = null) => portrait.Gain(exp, fromPosition, onFinished);

    public void UpdateAvatar(string picture) => portrait.Show(picture);

    /// <summary>Shows the ship that the player flies now.</summary>
    public void InitTeamInfo()
    {
        island.Show();
        if (PressBackKeyController.Instance.IsOnHomeScreen) PressBackKeyController.Instance.CheckPopups();
    }

    public void ButtonDroneBoxOnClicked() => Cover(nest.Open);

    public void SetEggsData() => nest.ShowEggs();

    public void GetLeagueRewardData() => league.Fetch();

    public Task TaskCheckAndShowLeagueReward() => league.Show();

    public void CheckAndShowStarterPackButton() => LiveEvents.Tell();

    public void CheckAndShowMountShardPackButton() => LiveEvents.Tell();

    public void ShowInstantStarterPackPopup() => ShowStarterPackPopup(isReset: false, allowTry: true);

    public void ShowInstantMountShardPack() => Open(MountShardPackPanelController.Offered);

    public void OnButtonPremiumCardClicked() => Cover(static onClosed => PremiumCardPanel.Show(onClosed));

    public static void AutoOpenPremiumCard(Action? callback) => PremiumCardPanel.Show(callback, isPrompted: true);

    public void OnButtonEventClick() => CallButtonEventOnClick();

    public void OnClickButtonPerkPreviewerHandler() => PopupManager.Instance.CreatePopupPerkPreviewer(null, GetPerksList());

    /// <summary>What the player's season pass helps with.</summary>
    public static List<ItemInfo> GetPerksList()
    {
        var player = Player.playerData;
        return
        [
            .. from perk in ((bool Has, ItemInfo.ItemID Id)[])
               [
                   (player.hasEggHatchSeasonPerk, EggHatchPerk),
                   (player.hasEggChangeDropRateSeasonPerk, EggChangeDropRatePerk),
                   (player.hasGoldSeasonPerk, GoldPerk),
                   (player.hasDoublePetEXPPerk, DoublePetEXPPerk),
                   (player.hasFreeDailyShopRefreshPerk, FreeDailyShopRefreshPerk),
                   (player.hasIncreaseEquipmentUpgradeRatePerk, IncreaseUpgradeEquipmentSuccessRatePerk),
                   (player.hasReviveSeasonPerk, RevivePerk),
               ]
               where perk.Has
               let info = GameInformation.instance.ListItem.GetItemInfo(perk.Id)
               where info is not null
               select info,
        ];
    }
}
