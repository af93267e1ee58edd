using System.Globalization;

namespace Halvane.Game;

public sealed partial class WebserviceHelper
{
    /// <summary>What the home screen tells at a glance. It is all on the device, so the answer comes at once.</summary>
    public void GetHomeScreenData(Answered<WSHomeScreenResponse> onFinished)
    {
        var mails = (DataManager.Instance.mailBoxData.listMails ?? []).FindAll(static mail => !mail.CheckIsExpireNow());
        onFinished(true, null, new()
        {
            date = DateTimeHelper.Instance.GetTimeNow().ToString(CultureInfo.InvariantCulture),
            newMailCount = mails.Count(static mail => !mail.hasSeen && mail.timeLeft > 0),
            mailBoxCount = mails.Count,
        });
    }
}
