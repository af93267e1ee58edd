namespace Halvane.Game;

// A box is opened. What comes of it is the player's before it is shown.
public sealed partial class BlindBoxEventPanel
{
    const float ButtonSeconds = 0.25f, PrideSeconds = 1.2f;

    async Routine ChooseBox(int index)
    {
        var (map, boxes) = (Data.CurrentMap, Data.GetAllBlindBoxInRound());
        // Keys are to come to the next room's boxes, not to the way out.
        (isBusy, exit.blocksTouches) = (true, false);
        try
        {
            Data.OpenBlindBoxInRound(index);
            if (boxes[index].IsBomb)
            {
                await _pickSection.ShowBomb(index);
                if (IsPlaying) OpenPopupBombAttentionQuit();
            }
            else if (Data.BlindBoxSessionData!.HasReachedFinalMap) await ProcessFinalRound(map, boxes, index);
            else await ProcessRewardChoice(map, boxes, index);
        }
        finally
        {
            (isBusy, exit.blocksTouches) = (false, true);
            RefreshUI();
        }
    }

    async Routine ProcessRewardChoice(int map, IReadOnlyList<WSRewardSerializeDataEventBlindBox> boxes, int index)
    {
        await TakeReward(map, boxes, index);
        // The event has ended meanwhile, and he has all of it.
        if (!IsPlaying) return;
        await _pickSection.GoToNextRound(index, Data);
        if (Data is { CurrentRound: 0, CurrentMap: > 0 }) Toasts.Say(Texts.Get("BlindBox/Better"), "gift");
    }

    async Routine ProcessFinalRound(int map, IReadOnlyList<WSRewardSerializeDataEventBlindBox> boxes, int index)
    {
        var final = Data.BlindBoxSessionData!.FinalReward!;
        var given = Data.ClaimAndLeave();
        leave.SceneObject.Deactivate();
        await TakeReward(map, boxes, index);
        // He has gone the whole way, and is to see it.
        Sounds.Play("menu/claim");
        await RealSeconds(PrideSeconds);
        way.SceneObject.Deactivate();
        await _pickSection.GoToFinalReward(index, final);
        PopupManager.Instance.CreateSplitPopupMultiRewardAsync(given).Forget();
        isAgain = true;
        Refresh();
        play.Transform.LocalScale = default;
        play.Transform.ScaleTo(1, ButtonSeconds).Ease(Ease.OutBack).InRealTime();
    }

    async Routine TakeReward(int map, IReadOnlyList<WSRewardSerializeDataEventBlindBox> boxes, int index)
    {
        await _pickSection.ShowAllRewardInsideBox(map, boxes, index);
        await _pickSection.RewardJumpToInventory(index, _rewardPreview.Rect);
        _progressTracker.MoveToNextRound(Data);
        _rewardPreview.AddReward(boxes[index]);
    }

    void OpenPopupBombAttentionQuit() => _bombAttentionPopup = BlindBoxBombAttentionPopup.Show(Data, ContinuePlay, () =>
    {
        Data.QuitAfterBomb();
        CloseBomb();
    });

    void ContinuePlay()
    {
        var deal = Data.ContinueAfterBomb;
        if (!deal.CanPay) OpenPopupNotEnoughTicket(deal.Price);
        else if (deal.Make() is not null) CloseBomb();
    }

    void CloseBomb()
    {
        _bombAttentionPopup.OrNull()?.Close();
        _bombAttentionPopup = null;
        if (!IsDestroyed) RefreshWithBlockAnimation();
    }
}
