namespace Halvane.Game;

/// <summary>Which videos players are offered, by how far they have come in the story. The first rule that fits holds.</summary>
public sealed class AdRules
{
    public List<RewardVideoAdRuleset> RewardVideos { get; init; } = [];
    public List<InterstitialAdRuleset> Interstitials { get; init; } = [];
    public List<LuckyWheelAdRuleset> LuckyWheel { get; init; } = [];

    public static T? ForPlayer<T>(List<T> rules) where T : BaseAdRuleset => rules.Find(static rule => rule.IsMatched);
}

public abstract record BaseAdRuleset
{
    public bool IsEnabled { get; init; }

    /// <summary>The story's maps for which it holds, both ends included.</summary>
    public int FromStage { get; init; }

    /// <inheritdoc cref="FromStage"/>
    public int ToStage { get; init; } = int.MaxValue;

    public bool IsMatched => DataManager.Instance.storyModeData.currentMap is var map && map >= FromStage && map <= ToStage;
}

public sealed record RewardVideoAdRuleset : BaseAdRuleset
{
    public int AdditionalLuckyWheelTurn { get; init; }
    public int AdditionalQuickPatrolTurn { get; init; }
    public int AdditionalEnergyTurn { get; init; }
}

public sealed partial class GameInformation
{
    public AdRules AdRules => Table<AdRules>("adverts");
}
