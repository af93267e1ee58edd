using Halvane.Game.Battle;
using static Halvane.Game.IMountInfo;
using static Halvane.Game.IPetInfo;

namespace Halvane.Game.Debug.Lab;

/// <summary>
/// Where battles are put together by hand: who flies, as grown as one likes, and where or against whom. It works on the
/// player's data, of which nothing is saved from the first battle on.
/// </summary>
public sealed partial class TestGamePlay : Component
{
    const string PREF_TEST_USER_ID = "TestGamePlay_UserId";

    /// <summary>What lasts from one visit to the next.</summary>
    sealed class Visit
    {
        public bool UseAccountLoadout;
        public string loadedUserId = "";
        public int hpLevel, atkLevel, map;
    }

    /// <summary>Set as soon as anything is tried out; from then on the player's files stay as they are.</summary>
    public static bool TestFlag { get => DataManager.IsTesting; set => DataManager.IsTesting = value; }

    /// <summary>Whether the player's own ship and pets fly, unchanged.</summary>
    public static bool UseAccountLoadout { get => Now.UseAccountLoadout; set => Now.UseAccountLoadout = value; }

    static Visit Now => World.Current.Lasting<Visit>();

    static DataManager Player => DataManager.Instance;

    public required TextEntry inputUserId;
    public required Label txtUserDataStatus;
    public required SceneObject team;

    readonly TestGamePlay_PanelMountDetail panelMountDetail = new(), panelPartnerMountDetail = new();
    readonly TestGamePlay_PanelPetDetail panelPetLeftDetail = new(), panelPetRightDetail = new(), panelPartnerPetLeftDetail = new(), panelPartnerPetRightDetail = new();

    public MountType currentMount = MountType.Pellit_00, currentPartnerMount = MountType.Pellit_00;
    public PetType currentPetLeft, currentPetRight, currentPartnerPetLeft = PetType.Pet_00, currentPartnerPetRight = PetType.Pet_01;

    /// <summary>Leads back here.</summary>
    public static void Return() => SceneLoader.Instance.LoadLevel(Constant.SCENENAME_TestGamePlay);

    protected override void OnStart() => StartRoutine(async () =>
    {
        await DataManager.TaskInit();
        if (TestFlag || Now.loadedUserId != "")
        {
            (currentPartnerMount, currentPartnerPetLeft, currentPartnerPetRight) = (MountType.None, PetType.None, PetType.None);
            ReadLoadoutFromAccount();
        }
        inputUserId.text = StoredSettings.GetString(PREF_TEST_USER_ID);
        ShowTeam();
        RefreshUserDataStatus();
    });

    /// <summary>Flies out with the team that was chosen.</summary>
    public void StartGame(ICustomGameplayMode battle) => StartGame(() => battle);

    /// <param name="battle">Asked for when the team is the player's: some battles go by it.</param>
    void StartGame(Func<ICustomGameplayMode> battle)
    {
        const int Plenty = 9_999_999;
        if (!UseAccountLoadout) ApplyTestLoadout();
        DataHelper.SetBalance(Player.playerData, ItemInfo.ItemID.diamond, Plenty);
        DataHelper.SetBalance(Player.playerData, ItemInfo.ItemID.gold, Plenty);
        Player.playerData.staminaInfo.stamina = Plenty;
        TestFlag = true;
        // Who came by the workshop's pages has found what he was looking for.
        World.Current.Find<Workshop.Workshop>()?.SceneObject.Destroy();
        QuickBattle.Begin(battle());
    }

    void RefreshUserDataStatus()
    {
        var player = Player.playerData;
        txtUserDataStatus.text = Now.loadedUserId == "" ? "Test loadout"
            : $"Account {Now.loadedUserId}: {player.name} (Lv {player.level}){(UseAccountLoadout ? " - account loadout" : " - test ship/drone")}";
    }
}
