namespace Halvane.Game;

// The ways to a ship. What a ship's table row leaves out is closed.

/// <summary>A ship that the store sells.</summary>
public sealed record MountIAPUnlockData
{
    public bool IsEnabled { get; init; }
    public string ProductId { get; init; } = "";
    public float DefaultProductPrice { get; init; }

    public bool HasValidIapProductId => !string.IsNullOrWhiteSpace(ProductId);
}

/// <summary>A ship that comes with a VIP level.</summary>
public sealed record MountVipUnlockData
{
    public bool IsEnabled { get; init; }
    public int TargetVipLevel { get; init; }
}

/// <summary>A ship that is called by watching ads, or whose soul stones are.</summary>
public sealed record MountAdsUnlockData
{
    public bool IsEnabled { get; init; }
    public int NumAdsRequiredToSummon { get; init; }
    public int NumAdsDailyLimit { get; init; }

    /// <summary>Whether ads bring soul stones too.</summary>
    public bool IsSupportAdsUnlockShards { get; init; }

    public int NumShardsPerAds { get; init; }
    public int NumAdsDailyLimitForShards { get; init; }

    public bool IsSupportGetShardsByAds => IsEnabled && IsSupportAdsUnlockShards;
}

/// <summary>A ship that an event gives.</summary>
public sealed record MountEventUnlockData
{
    public bool IsEnabled { get; init; }
    public IEventData.Type BoundEvent { get; init; }

    /// <summary>Its runs that do; none for each that is about the ship.</summary>
    public string[] BoundEventIds { get; init; } = [];
}

/// <summary>A ship that joins at a stage of the story, or earlier for diamonds.</summary>
public sealed record MountStageUnlockData
{
    readonly bool isEnabled;

    /// <summary>Never without a price: the ship could not be had early then.</summary>
    public bool IsEnabled { get => isEnabled && DiamondUnlock > 0; init => isEnabled = value; }

    public int StageUnlock { get; init; }
    public int DiamondUnlock { get; init; }
}
