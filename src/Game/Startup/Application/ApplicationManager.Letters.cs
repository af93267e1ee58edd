using Newtonsoft.Json;

namespace Halvane.Game;

// Letters with which the makers thank players or make up for something. The remote configuration has them.
public sealed partial class ApplicationManager
{
    /// <summary>Puts those that are due for this player into the mailbox.</summary>
    public static void FetchCompesationMails()
    {
        var text = BackendServices.GetValueRemoteConfig(RemoteConfigKey.kThankYouLetters);
        if (text == "") return;
        ExceptionLogger.Guard(() =>
        {
            foreach (var letter in JsonConvert.DeserializeObject<List<ThankYouLetter>>(text) ?? []) ExceptionLogger.Guard(() => Deliver(letter));
        });
    }

    static void Deliver(ThankYouLetter letter)
    {
        if (IsDue(letter)) DataManager.Instance.mailBoxData.CreateAndAddNewMail(letter.Id, letter.Title, letter.Desc, MailDetail.MailType.ServerCompensation, letter.rewards);
    }

    static bool IsDue(ThankYouLetter letter)
    {
        var (player, version) = (DataManager.Instance, int.TryParse(VersionInfoData.fullVersionCode, out var code) ? code : -1);
        return player.mailBoxData.GetMailDetail(letter.Id) is null
            && !DataHelper.IsClaimedTYLetter(player.CompensationData, letter.Id)
            && DateTimeHelper.Instance.GetTimeNow() < letter.DateTimeExpire
            && version >= letter.FromVersion && version <= letter.ToVersion
            && letter.rewards.Count > 0;
    }
}
