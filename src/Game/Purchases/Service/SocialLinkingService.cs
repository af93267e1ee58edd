namespace Halvane.Game;

/// <summary>Asks a guest who has paid for something to keep his game safe with an account.</summary>
public static class SocialLinkingService
{
    const string ShownAt = "LastPopupLinkingOnPurchaseSuccess";

    static bool IsSocialLinked => StoredSettings.GetInt(Constant.kLoginType) != 0;

    static bool IsAskedToday => long.TryParse(StoredSettings.GetString(ShownAt), out var shown)
        && !DateTimeHelper.Instance.IsNewDaySanFranciscoTime(DateTimeHelper.Instance.GetServerDateTime(shown));

    /// <summary>Ends when the player has answered, and has closed what his answer opens.</summary>
    /// <param name="hasBoughtAgain">Since he was last asked. Then he is asked again, once a day at most.</param>
    public static async Task TaskPromptSocialLinking(bool hasBoughtAgain)
    {
        if (IsSocialLinked || StoredSettings.HasKey(ShownAt) && (!hasBoughtAgain || IsAskedToday)) return;
        PopupLoginController? login = null;
        await PopupManager.Instance.TaskCreateNewPopupDialog(new PopupDialogInfoBuilder()
            .WithPressBackKeyId("PressBackKeyId_PopupPrompt")
            .WithTitle(Texts.Get("UI/TitleLoginPrompt"), ETitlePanelAssetType.Blue)
            .WithMessage(Texts.Get("UI/DescriptionLoginPrompt"))
            .WithButtonLeft(Constant.kCancel, EButtonAssetType.DarkBlue, null)
            .WithButtonRight(Constant.kOk, EButtonAssetType.Yellow, () => login = PopupManager.Instance.CreatePopupLogin(isPrompted: true))
            .WithButtonClose(true)
            .Build(), needWaitTillClose: true);
        StoredSettings.SetString(ShownAt, $"{DateTimeHelper.Instance.GetUnixTimeInSecondNow()}");
        StoredSettings.Save();
        if (login is not null) await login.TaskClosed();
    }
}
