using Halvane.Framework;

namespace Halvane.Game.Debug.Sandbox;

/// <summary>The page: what is seen, and nothing of why.</summary>
public sealed class SampleClickerView : ModuleView
{
    const float Top = 600;

    public static readonly Template Page = new("Workshop/SampleClicker", static () =>
        KitParts.Page(Top, Column(30,
            Text("", Styles.Heading.Centred()).As(out var progress), Text("", Styles.Note.Centred()).As(out var balance),
            Primary("Play").Height(140).As(out var play), Claim("Take the goal's reward").Height(140).As(out var claim)
        ).Padded(60, 60, 60, 0))
        .With(new SampleClickerView { progress = progress, balance = balance, play = play, claim = claim, sheetTop = Top }));

    public required Label progress, balance;
    public required TextButton play, claim;
}

/// <summary>Fills the page from the module, and tells the module what is tapped.</summary>
public sealed class SampleClickerPresenter : PagePresenter<SampleClickerView>
{
    readonly SampleClickerModule module;

    public SampleClickerPresenter(SampleClickerView view, SampleClickerModule module, IUIService ui) : base(view, module, ui)
    {
        this.module = module;
        view.play.Tapped = () => Show(module.Play(), "Played!");
        view.claim.Tapped = () => Show(module.ClaimGoal(), "Goal reward claimed");
        Begin();
    }

    void Show(TransactionResult result, string done)
    {
        if (result.Outcome == TransactionOutcome.NotActive)
        {
            Say("The event is over");
            return;
        }
        if (result.IsSuccess) Say(result.Receipt.IsGranted ? done : $"{done} (reward pending)");
        Show(result);
    }

    protected override void Draw()
    {
        View.progress.text = $"{module.Plays} / {module.Goal} plays{(module.IsGoalReached ? " · goal reached" : "")}";
        View.balance.text = module.Balance;
        View.play.price = module.PlayCost.Count == 0 ? null : KitParts.PriceOf(module.PlayCost, Skin);
        View.play.interactable = module.CanPlay;
        View.claim.SceneObject.SetActive(module.CanClaimGoal);
    }
}
