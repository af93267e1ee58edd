namespace Halvane.Game;

/// <summary>Celebrates a new level, and gives what it brings.</summary>
public sealed class LevelUpPanelController : Component
{
    public Action? onClosed;

    public void Init(int newLevel, List<StackableItemData>? levelUpRewards) { }

    public void OnButtonCloseClicked() => onClosed?.Invoke();
}
