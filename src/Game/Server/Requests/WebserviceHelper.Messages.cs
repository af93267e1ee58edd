namespace Halvane.Game;

// What players and makers write to one another, and what only the server may roll.
public sealed partial class WebserviceHelper
{
    /// <param name="isFeedbackRating">Whether it comes from the question for a rating, not from somebody who needs help.</param>
    /// <param name="folderReference">Where the player's files lie that belong to it.</param>
    public void PostMailSupport(string issues, string email, bool isFeedbackRating, string folderReference, Answered<WSBaseDataResponse>? onFinished) =>
        PostWS(serviceCheckVersionURL, [], onFinished);

    public ServerRequest GetAnnouncement(Answered<WSAnnouncementResponse>? onFinished) => GetWS(serviceBaseURL, onFinished);

    /// <summary>Draws new passive skills for a pet, at the price of others.</summary>
    public ServerRequest RerollPassiveSkillPet(PetDetail petDetail, List<int> passiveSkillIndexNeedToReroll, List<string> listIdPetSacrifice, Answered<WSRerollPassiveSkillPetResponse>? onFinished) =>
        PostWS(serviceBaseURL, [], onFinished, enableRetry: true, handleDefaultError: true);
}
