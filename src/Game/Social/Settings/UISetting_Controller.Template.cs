namespace Halvane.Game;

public sealed partial class UISetting_Controller
{
    public static readonly Template Template = new("Popups/Settings", () =>
        Popup(Texts.Get("GamePlay/Pause_Settings"), Wide,
            Column(14,
                UISettingConfiguration_Controller.Part().As(out var configuration),
                Grid(2, 12,
                    Entry("language", Texts.Get("Setting/Language")).As(out var language),
                    Entry("missions", Texts.Get("Setting/ChangeName")).As(out var changeName),
                    Entry("chest", Texts.Get("Mission/Backup")).Note("").As(out var save),
                    Entry("friends", "").As(out var account),
                    Entry("diamond", Texts.Get("Setting/Community")).As(out var community),
                    Entry("chat", Texts.Get("Setting/Contact")).As(out var contact),
                    Entry("star", Texts.Get("Setting/Rate")).As(out var rate),
                    Entry("info", Texts.Get("Setting/Website")).As(out var website),
                    Entry("lock", Texts.Get("LoginIntroRegister/Privacy")).As(out var privacy),
                    Entry("pet", Texts.Get("Setting/Credits")).As(out var credits)),
                Row(12,
                    Entry("book", Texts.Get("StoryBook/Title")).Wide().As(out var story),
                    Entry("gift", Texts.Get("Setting/GiftCode")).Wide().As(out var giftCode)),
                Row(24,
                    Make(new Button(), [
                        Column(0,
                            Note(Texts.Get("Setting/Id", DataManager.Instance.playerData.UserId)),
                            Note(Texts.Get("Setting/Version", ApplicationManager.AppVersion) + (WebserviceHelper.IsProduction ? "" : " DEV"))).Across().Middle()]).Height(92).Wide().As(out var who),
                    Danger(Texts.Get("Setting/DeleteAccount")).Letters(30).Size(330, 92).As(out var delete))))
        .As(out var popup).With(new Countdown { label = save.note }).As(out var untilBackup)
        .With(new FeatureVisit(ScreenID.Settings))
        .With(new UISetting_Controller
        {
            popup = popup, txtSaveCountdown = untilBackup, configurationController = configuration,
            btnLanguage = language, btnChangeName = changeName, btnSave = save, btnAccount = account, btnCommunity = community, btnContact = contact,
            btnRateApp = rate, btnWebsite = website, btnPrivacy = privacy, btnCredits = credits, btnDeleteAccount = delete, btnStorybook = story, btnGiftCode = giftCode, panelUserAndVersion = who,
        }));

    static TextButton Entry(string icon, string name) => Quiet(name).Icon(icon).Letters(34).Height(92);
}
