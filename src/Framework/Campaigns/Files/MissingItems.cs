namespace Halvane.Framework;

/// <summary>Finds what a module would sell or ask for and nobody has: no player may pay for that.</summary>
public static class MissingItems
{
    public static IEnumerable<string> In(CampaignConfig campaign, Type configType, ModuleConfig config, IItemTrade trade)
    {
        var told = QuellmarkJson.ToJsonObject(config);
        return [
            .. from port in ConfigPorts.Outputs(configType)
               where port.Role == PortRole.Reward
               from item in ConfigPorts.ItemsAt(told, port.Path)
               where campaign.FindItem(item) is null && !trade.CanGive(item)
               select $"{port.Path}: there is no '{item}' to give",
            .. from port in ConfigPorts.Inputs(configType)
               where port.Role == PortRole.Cost
               from item in ConfigPorts.ItemsAt(told, port.Path)
               where campaign.FindItem(item) is null && !trade.CanTake(item)
               select $"{port.Path}: nobody can pay '{item}'",
            .. from port in ConfigPorts.Inputs(configType).Concat(ConfigPorts.Outputs(configType))
               where port.Role != PortRole.Value
               from item in ConfigPorts.ItemsAt(told, port.Path)
               where campaign.FindItem(item) is { OnExpire: { IsConversion: true, ConvertTo: { } target } } && !trade.CanGive(target)
               select $"{port.Path}: '{item}' would turn into '{campaign.FindItem(item)!.OnExpire!.ConvertTo}', which there is not"];
    }
}
