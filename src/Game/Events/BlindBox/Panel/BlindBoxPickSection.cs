namespace Halvane.Game;

/// <summary>The room that the player stands in. While he walks through a box into the next one, both are there.</summary>
public sealed class BlindBoxPickSection : ScreenPart
{
    const float ChosenSeconds = 0.5f, BombSeconds = 0.35f, OtherSeconds = 0.15f, LookSeconds = 1, FlySeconds = 0.5f, FinalSeconds = 0.6f, BowSeconds = 0.4f, BowDegrees = 14;

    public required BlindBoxPickHolderUI[] _listPickHolder;

    /// <summary>What waits behind the last room.</summary>
    public required BlindBoxRewardCellController _cellFinalReward;

    /// <summary>Bows to whoever has come so far.</summary>
    public required Picture host;

    int _refreshCount;

    BlindBoxPickHolderUI Here => _listPickHolder[_refreshCount % _listPickHolder.Length];

    BlindBoxPickHolderUI Next => _listPickHolder[(_refreshCount + 1) % _listPickHolder.Length];

    public static BlindBoxPickSection Make() =>
        Pane([.. Many(2, BlindBoxPickHolderUI.Make, out var rooms), Image(BlindBoxHelper.Art("abracabadger")).Size(620, 545).Centre().Middle(60).Hidden().As(out var host),
            BlindBoxRewardCellController.Make(300).Centre().Middle(440).Hidden().As(out var final)]).Fill()
        .With(new BlindBoxPickSection { _listPickHolder = rooms, _cellFinalReward = final, host = host });

    public void Init(Action<int> choose)
    {
        foreach (var room in _listPickHolder)
            foreach (var (index, box) in room._listBox.Index()) box.box.Tapped = () => choose(index);
    }

    public void SetUpIntro() => SetUp([], "curtain", 0);

    public void SetUpRound(BlindBoxData data) => SetUp(data.GetAllBlindBoxInRound(), "room", data.CurrentMap);

    /// <summary>Opens the chosen box and then, one after the other, those that he might have had.</summary>
    public async Routine ShowAllRewardInsideBox(int map, IReadOnlyList<WSRewardSerializeDataEventBlindBox> boxes, int chosen)
    {
        var bomb = AssignFakeBomb(map, boxes, chosen);
        Sounds.Play("rewards/chest-open");
        await Here._listBox[chosen].Reveal(boxes[chosen], 1.3f, ChosenSeconds).Done;
        await RealSeconds(ChosenSeconds);
        for (var i = 0; i < boxes.Count; i++)
        {
            if (i == chosen || boxes[i].isGone) continue;
            Sounds.Play("menu/count");
            await Here._listBox[i].Reveal(i == bomb ? null : boxes[i], 0.75f, OtherSeconds).Done;
        }
        await RealSeconds(LookSeconds);
    }

    /// <summary>What he has won flies into the bag, and the rest fades.</summary>
    public async Routine RewardJumpToInventory(int chosen, RectTransform bag)
    {
        foreach (var box in Here._listBox)
            if (box != Here._listBox[chosen]) box.cell.FadeAway();
        await Here._listBox[chosen].cell.FlyTo(bag, FlySeconds).Done;
    }

    public async Routine ShowBomb(int chosen)
    {
        var box = Here._listBox[chosen];
        await box.Reveal(null, 1.3f, BombSeconds).Done;
        await box.cell.PlayBombAnimation();
        await Here.PlayBombAnimation(chosen);
    }

    public async Routine GoToNextRound(int chosen, BlindBoxData data)
    {
        Next.LoadUI(data.GetAllBlindBoxInRound(), "room", data.CurrentMap);
        await Leave(chosen);
    }

    public async Routine GoToFinalReward(int chosen, WSRewardSerializeData reward)
    {
        Next.LoadUI([], "curtain", 0);
        await Leave(chosen);
        Sounds.Play("rewards/reveal-epic");
        host.SceneObject.Activate();
        host.Transform.LocalScale = default;
        await host.Transform.ScaleTo(1, FinalSeconds).Ease(Ease.OutBack).InRealTime().Done;
        foreach (var turn in (float[])[-BowDegrees, BowDegrees]) await host.Transform.TurnBy(turn, BowSeconds).Ease(Ease.InOutQuad).InRealTime().Done;
        _cellFinalReward.SetData(reward);
        await _cellFinalReward.Appear(1, FinalSeconds).Done;
        await RealSeconds(LookSeconds * 2);
    }

    /// <summary>The box in which a bomb is shown. From the second room on there is always one to be glad about not having opened.</summary>
    static int AssignFakeBomb(int map, IReadOnlyList<WSRewardSerializeDataEventBlindBox> boxes, int chosen)
    {
        for (var i = 0; i < boxes.Count; i++)
            if (boxes[i].IsBomb) return boxes[i].isGone ? -1 : i;
        return map == 0 ? -1 : (chosen + World.Current.Random.Next(1, boxes.Count)) % boxes.Count;
    }

    void SetUp(IReadOnlyList<WSRewardSerializeDataEventBlindBox> boxes, string background, int room)
    {
        Here.LoadUI(boxes, background, room);
        Next.SceneObject.Deactivate();
        _cellFinalReward.SceneObject.Deactivate();
        host.SceneObject.Deactivate();
    }

    async Routine Leave(int chosen)
    {
        var left = Here;
        // The room behind is seen through the one that he leaves.
        Next.SceneObject.Index = 0;
        _refreshCount++;
        await left.TransitionOut(chosen);
    }
}
