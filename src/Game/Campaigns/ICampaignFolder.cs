namespace Halvane.Game;

/// <summary>Where campaign files can lie as they were written, before anybody has made a feed of them.</summary>
public interface ICampaignFolder
{
    /// <summary>What is wrong with some of them.</summary>
    IReadOnlyList<string> CampaignProblems { get; }

    /// <summary>The file of a campaign, as it was written.</summary>
    (string Path, string Text)? FindCampaign(string id);

    /// <summary>Where they lie. With another one, only its campaigns play.</summary>
    string CampaignFolder { get; set; }
}
