namespace Halvane.Game;

// Handing rewards over, through the server.
public sealed partial class MailBoxData
{
    /// <summary>Whether anything can be taken without the player having to choose or to look.</summary>
    public bool canClaimAll => false;

    public void ClaimMail(MailDetail mail, Action<ClaimMailResult> onResult) => Unbuilt.Call("claims a mail");

    public void ClaimMailWithMultipleRewards(MailDetail mail, Action<bool>? callback) => Unbuilt.Call("claims a mail with several rewards");

    public void ClaimAllMails(Action<ClaimAllMailsResult>? onResult) => Unbuilt.Call("claims all mails");

    public void LoadFromServer(Action<GetMailBoxResult>? onResult) => Unbuilt.Call("asks the server for mails");
}

public sealed record GetMailBoxResult(GetMailBoxResult.Status status, WSError? error = null)
{
    public enum Status { Unknown = 0, Successful = 1, ErrorFromServer = 2 }
}

public sealed record ClaimMailResult(ClaimMailResult.Status status, WSRewardData? reward = null, WSError? error = null)
{
    public enum Status { Unknown = 0, Successful = 1, FullPetSot = 2, FullEquipmentSlot = 3, IAPPackage = 4, ErrorFromServer = 5 }
}

public sealed record ClaimAllMailsResult(ClaimAllMailsResult.Status status, List<WSRewardData>? rewards = null, WSError? error = null)
{
    public enum Status { Unknown = 0, Successful = 1, CanNotClaimAll = 2, ErrorFromServer = 3 }
}
