namespace Halvane.Game;

/// <summary>A level of the season with its three rewards. A tap takes one that is to be had, and tells about the others.</summary>
public sealed class SeasonPassRewardContainerController : ScreenPart
{
    public const float Height = 196, LevelWidth = 128;

    const float CellSide = 152;

    public required Picture ground, levelSign;
    public required Label _textRewardLevel;
    public required RewardCellNewController[] cells;
    public required Picture[] padlocks;
    public required Badge[] badges;

    SeasonPassReward? level;

    static SeasonPassData Season => DataManager.Instance.playerData.SeasonPass;

    public static SeasonPassRewardContainerController Make()
    {
        var (cells, padlocks, badges) = (new RewardCellNewController[3], new Picture[3], new Badge[3]);
        var row = Row(0, new Picture { sprite = "ui/parts/row" }.As(out var ground),
            Disc(80, Palette.Violet).Holds(Text("", Styles.OnSky(40).Centred()).Fill().As(out var number)).As(out var sign), Space(LevelWidth - 80)).Padded(24, 6, 16, 13);
        for (var i = 0; i < cells.Length; i++)
            row.Holds(Pane(RewardCell(CellSide).Badge(out badges[i]).Centre().Middle().As(out cells[i]), Icon("lock", 56).Centre(62).Middle(-58).As(out padlocks[i])).Height(CellSide).Wide());
        return row.With(new SeasonPassRewardContainerController { ground = ground, levelSign = sign, _textRewardLevel = number, cells = cells, padlocks = padlocks, badges = badges });
    }

    public void SetData(SeasonPassReward slot)
    {
        level = slot;
        _textRewardLevel.text = $"{slot.Index}";
        var isReached = slot.Index <= Season.currentStep;
        ground.sprite = isReached ? "ui/parts/row" : "ui/parts/inset";
        levelSign.color = isReached ? Palette.Violet : "#8f9dc9";
        foreach (var row in SeasonPassData.Rows) Show(slot[row], row);
    }

    void Show(RewardInfo reward, SEASON_PASS_TYPE row)
    {
        var (cell, canClaim) = (cells[(int)row], Season.IsClaimable(level!, row));
        cell.SceneObject.SetActive(reward.reward != ItemInfo.ItemID.none);
        padlocks[(int)row].SceneObject.SetActive(reward.reward != ItemInfo.ItemID.none && !Season.HasRow(row));
        if (reward.AsRewardData() is not { } data) return;
        cell.SetData(data);
        if (ItemInfo.IsItemAPerk(reward.reward)) cell.SetInfoText("");
        (cell.Cell.isTaken, cell.Cell.isGift) = (reward.claim, canClaim);
        if (canClaim || reward is { claim: false, IsEnableBorderSpecialEffect: true }) cell.EnableBorderEffect(canClaim ? Palette.Trim : Palette.Violet);
        if (canClaim) cell.CustomOnClick = data.item is { } choice && ItemInfo.IsItemSelectable(choice.infoId) ? () => PopupSelectItem.Show(choice, chosen => Claim(row, chosen)) : () => Claim(row);
        badges[(int)row].Take(canClaim);
        // In front of the ring of light.
        badges[(int)row].SceneObject.Index = int.MaxValue;
    }

    /// <param name="chosen">What the player has chosen, where he may. Until then it has not been taken.</param>
    void Claim(SEASON_PASS_TYPE row, StackableItemData? chosen = null)
    {
        if (Season.Claim(level!, row, chosen) is not { Count: > 0 } received)
        {
            if (Season.IsClaimable(level!, row)) PopupManager.Instance.CreatePopupEggSlotFull(null);
            return;
        }
        cells[(int)row].HandleClaimEffect();
        MessageBroker.Default.Publish(new MsgRefreshRewardSeasonPass());
        PopupManager.Instance.CreateSplitPopupMultiRewardAsync(received).Forget();
    }
}
