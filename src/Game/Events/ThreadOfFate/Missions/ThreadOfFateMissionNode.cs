namespace Halvane.Game;

/// <summary>A mission as a button on the tree: what it is about, how far the player is, and what waits at the end of a branch.</summary>
public sealed class ThreadOfFateMissionNode : ScreenPart
{
    public const float Diameter = 176;

    const float IconSide = 88, SignSide = 54, AuraSide = 270, GrowSeconds = 0.25f, TurnSeconds = 12;

    public required ThreadOfFateNodeData Data;
    public required Picture _imgAura;

    /// <param name="prize">Something that it pays, to be seen from afar.</param>
    public static ThreadOfFateMissionNode Make(ThreadOfFateNodeData node, WSRewardSerializeData? prize, Action<ThreadOfFateNodeData> tapped)
    {
        var (mission, objective) = (node.Mission, node.Mission.Objective);
        var button = Image(ThreadOfFateHelper.Art(mission.IsEnded ? "node-done" : mission.IsStarted ? "node-open" : "node-locked")).Fill(mission.IsRunning ? 0 : 12);
        if (node.IsClosed) button.grey = 1;
        var view = Pane(Image(ThreadOfFateHelper.Art("node-aura")).Size(AuraSide).Centre().Middle().Hidden().As(out var aura), button).Size(Diameter);
        if (!mission.IsEnded)
        {
            var (size, strength) = mission.IsRunning ? (IconSide, 1) : (IconSide * 0.8f, 0.5f);
            view.Holds(Icon(objective.IconAssetRef, size).Tinted(Color.White.Fade(strength)).Centre().Middle());
        }
        if (!mission.IsEnded && !mission.IsStarted) view.Holds(Icon("lock", SignSide).Centre(44).Middle(44));
        if (mission.IsRunning)
        {
            var (current, target, _) = objective.GetDisplayProgress(mission.Progress, 0);
            var count = Text($"{Writing.Amount(current)}/{Writing.Amount(target)}", Styles.Chip with { Size = 30 });
            view.Holds(Row(0, Pill(Palette.Glass, 46, count).Padded(18, 0, 18, 0)).Packed(Side.Middle).Across(-60, -60).Bottom(-24));
            if (mission.CanComplete) view.Badge(static badge => badge.Take(), 4, 4);
        }
        if (!mission.IsEnded && prize?.ToWSRewardData() is { } reward && RewardLook.Of(reward) is { } look)
        {
            var label = Row(4, new Picture { sprite = "ui/parts/row" }, Icon(look.Image, 50), Text(Writing.Amount(look.Count ?? 1), Styles.Small)).Padded(12, 4, 14, 8);
            view.Holds(Row(0, label).Packed(Side.Middle).Across(-60, -60).Top(-56));
        }
        return view.With(new Button { Tapped = () => tapped(node) }).With(new ThreadOfFateMissionNode { Data = node, _imgAura = aura });
    }

    public void ShowSelectedAura()
    {
        _imgAura.SceneObject.Activate();
        _imgAura.Transform.LocalScale = new(0.6f);
        _imgAura.Transform.ScaleTo(1, GrowSeconds).Ease(Ease.OutBack).InRealTime();
        if (!Screens.Current.movesLittle) _imgAura.Transform.TurnBy(-360, TurnSeconds).Cycles(-1, CycleMode.Add).InRealTime();
    }

    public void HideSelectedAura() => _imgAura.SceneObject.Deactivate();
}
