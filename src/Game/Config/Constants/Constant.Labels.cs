namespace Halvane.Game;

// What dialogs say again and again.
public static partial class Constant
{
    public const string ProductName = "Halvane";

    public static string kOk => Texts.Get("UI/Ok");
    public static string kYes => Texts.Get("UI/Yes");
    public static string kNo => Texts.Get("UI/No");
    public static string kClose => Texts.Get("UI/Close");
    public static string kCancel => Texts.Get("UI/Cancel");
    public static string kTryAgain => Texts.Get("UI/Again");
    public static string kQuit => Texts.Get("UI/Quit");
    public static string kUpdate => Texts.Get("UI/Update");
    public static string kError => Texts.Get("UI/Error");
    public static string kNotice => Texts.Get("UI/Notice");
    public static string kWarning => Texts.Get("UI/Warning");
    public static string kDelete => Texts.Get("UI/Delete");
    public static string kQuitGameWarning => Texts.Get("UI/QuitGameWarning");
    public static string kRequireLevelLuckyWheelMission => Texts.Get("UI/RequireLevelLuckyWheelMission");
    public static string kBuy => Texts.Get("UI/Buy");
    public static string kSell => Texts.Get("UI/Sell");
    public static string kAttention => Texts.Get("ShipDungeonV2/TitleAttention");
    public static string kGo => Texts.Get("UI/Go");
    public static string kFullPetSlots => Texts.Get("Error/FullPetSlot");
    public static string kFullEquipmentSlots => Texts.Get("Error/FullEquipmentSlot");
    public static string kCheckMailBox => Texts.Get("UI/checkMailBox");
    public static string kCheckShop => Texts.Get("UI/checkShop");
}
