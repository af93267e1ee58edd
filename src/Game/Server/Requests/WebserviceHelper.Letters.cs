using Newtonsoft.Json;

namespace Halvane.Game;

// What players and makers write to one another, and what only the server may roll.
public sealed partial class WebserviceHelper
{
    const string FeedbackLog = "https://log.halvane.example/feedback";

    /// <param name="isFeedbackRating">Whether it comes from the question for a rating, not from somebody who needs help.</param>
    /// <param name="folderReference">Where the player's files lie that belong to it.</param>
    public void PostMailSupport(string issues, string email, bool isFeedbackRating, string folderReference, Answered<WSBaseDataResponse>? onFinished)
    {
        var player = DataManager.Instance?.playerData;
        PostWS($"{serviceCheckVersionURL}/mail/send", Form(
            ("device", Device.Id),
            ("issue", issues),
            ("email", email),
            ("isFeedbackRating", isFeedbackRating ? 1 : 0),
            ("stars", DataManager.Instance?.RemindRatingData.RateStar ?? 0),
            ("deviceModel", Device.Model),
            ("operatingSystemVersion", Device.System),
            ("systemMemorySize", Device.Megabytes),
            ("systemLanguage", Device.Language),
            ("gameLanguage", Texts.Language),
            ("folderReference", Unless(isFeedbackRating, folderReference)),
            ("level", player?.level),
            ("vipLevel", player is null ? null : player.vipData.CurrentVipLevel),
            ("socialId", player?.socialId),
            ("v", ApplicationManager.AppVersion)), onFinished);
    }

    /// <summary>Leaves a line in the makers' own log. Nobody is told whether it has arrived.</summary>
    public void LogFeedback(string message, Action? onFinished)
    {
        var player = DataManager.Instance?.playerData;
        Send(Form(
            ("type", "Feedback"),
            ("message", message),
            ("userId", player?.UserId),
            ("userName", player?.name),
            ("level", player?.level),
            ("deviceModel", Device.Model),
            ("processor", Device.Processor),
            ("memory", Device.Megabytes),
            ("os", Device.System),
            ("version", ApplicationManager.AppVersion))).Forget();

        async Task Send(List<KeyValuePair<string, string>> line)
        {
            try
            {
                await Internet.Current.Send(new(FeedbackLog, line));
            }
            catch (NoReply silence)
            {
                Log.Warn($"The feedback was not sent: {silence.Message}");
            }
            onFinished?.Invoke();
        }
    }

    public ServerRequest GetAnnouncement(Answered<WSAnnouncementResponse>? onFinished) => GetWS($"{serviceBaseURL}/announcement", onFinished);

    /// <summary>Draws new passive skills for a pet, at the price of others.</summary>
    public ServerRequest RerollPassiveSkillPet(
        PetDetail petDetail, List<int> passiveSkillIndexNeedToReroll, List<string> listIdPetSacrifice, Answered<WSRerollPassiveSkillPetResponse>? onFinished) =>
        PostWS($"{serviceBaseURL}/mossling/reroll", Form(
            ("petId", petDetail.id),
            ("foods", Unless(listIdPetSacrifice.Count == 0, JsonConvert.SerializeObject(listIdPetSacrifice))),
            ("passiveSkillIndexNeedToReroll", Unless(passiveSkillIndexNeedToReroll.Count == 0, JsonConvert.SerializeObject(passiveSkillIndexNeedToReroll)))),
            onFinished, enableRetry: true, handleDefaultError: true);
}
