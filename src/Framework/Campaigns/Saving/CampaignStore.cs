using Newtonsoft.Json.Linq;

namespace Halvane.Framework;

/// <summary>Keeps the campaigns' records in a save service. Nothing reaches the disk before <see cref="Flush"/>.</summary>
public sealed class CampaignStore(ISaveLoadService save)
{
    readonly ISaveLoadService save = save ?? throw new ArgumentNullException(nameof(save));
    bool isIndexDirty;

    public CampaignIndex Index { get; private set; } = new();

    /// <summary>Which state of the save service it read.</summary>
    public int BoundGeneration { get; private set; } = int.MinValue;

    /// <summary>Whether the player's data have been replaced underneath. What was read before belongs to another game, and is not written over this one.</summary>
    public bool IsStale => save.Generation != BoundGeneration;

    /// <summary>Gives what went wrong; then it begins empty.</summary>
    public string? Load()
    {
        (BoundGeneration, isIndexDirty) = (save.Generation, false);
        (CampaignIndex? read, string? error) = (null, null);
        try
        {
            save.TryLoad(CampaignSaveKeys.Index, out read);
        }
        catch (Exception failure)
        {
            error = failure.Message;
        }
        Index = (read ?? new()).Normalize();
        return error;
    }

    public CampaignSave? LoadCampaign(string campaignId) =>
        save.TryLoad<CampaignSave>(CampaignSaveKeys.Campaign(campaignId), out var stored) ? stored?.Normalize() : null;

    /// <summary>A record that can't be read makes room for a new one, and is kept beside it.</summary>
    public CampaignSave? LoadOrSetAside(string campaignId)
    {
        try
        {
            return LoadCampaign(campaignId);
        }
        catch (JsonException)
        {
            var key = CampaignSaveKeys.Campaign(campaignId);
            if (save.TryLoad<JToken>(key, out var record)) save.Save($"{key}.unreadable", record);
            return null;
        }
    }

    public void SaveCampaign(string campaignId, CampaignSave campaign)
    {
        if (!IsStale) save.Save(CampaignSaveKeys.Campaign(campaignId), campaign);
    }

    public void DeleteCampaign(string campaignId) => save.Delete(CampaignSaveKeys.Campaign(campaignId));

    public void MarkIndexDirty() => isIndexDirty = true;

    /// <param name="status">One of those that <see cref="CampaignIndex"/> names.</param>
    public void SetIndexStatus(string campaignId, string status)
    {
        Index.Campaigns[campaignId] = status;
        MarkIndexDirty();
    }

    public void SaveIndex()
    {
        if (!IsStale) save.Save(CampaignSaveKeys.Index, Index);
        isIndexDirty = false;
    }

    public void Flush()
    {
        if (isIndexDirty) SaveIndex();
        save.Flush();
    }
}
