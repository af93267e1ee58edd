using System.Globalization;

namespace Halvane.Game;

/// <summary>Asks guests who have paid for something, once a day, to keep their game safe with an account.</summary>
public static class SocialLinkingService
{
    const string ShownAt = "LastPopupLinkingOnPurchaseSuccess";

    static bool IsSocialLinked => StoredSettings.GetInt(Constant.kLoginType) != 0;

    static bool CanShow =>
        !long.TryParse(StoredSettings.GetString(ShownAt), CultureInfo.InvariantCulture, out var last)
        || DateTimeHelper.Instance.IsNewDaySanFranciscoTime(DateTimeHelper.Instance.GetServerDateTime(last));

    public static async Task TaskPromptSocialLinking()
    {
        if (IsSocialLinked || !CanShow) return;
        await PopupManager.Instance.TaskCreateNewPopupDialog(new PopupDialogInfoBuilder()
            .WithPressBackKeyId("PressBackKeyId_PopupPrompt")
            .WithTitle(Texts.Get("UI/TitleLoginPrompt"), ETitlePanelAssetType.Blue)
            .WithMessage(Texts.Get("UI/DescriptionLoginPrompt"))
            .WithButtonLeft(Constant.kCancel, EButtonAssetType.DarkBlue, null)
            .WithButtonRight(Constant.kOk, EButtonAssetType.Yellow, static () => PopupManager.Instance.CreatePopupLogin(isPrompted: true))
            .WithButtonClose(true)
            .WithOutsideTouch(false)
            .Build(), needWaitTillClose: true);
        StoredSettings.SetString(ShownAt, DateTimeHelper.Instance.GetUnixTimeInSecondNow().ToString(CultureInfo.InvariantCulture));
        StoredSettings.Save();
    }
}
