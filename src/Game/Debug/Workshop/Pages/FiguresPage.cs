using Halvane.Game.Battle;

namespace Halvane.Game.Debug.Workshop;

/// <summary>A jointed figure goes through its animations by name, beside a flip-book and a clip that runs at three speeds.</summary>
public sealed class FiguresPage : Component
{
    static readonly string[] Acts = ["Idle", "Flap", "LeftClaw", "Howl", "RightClaw"];

    public required Animator boss;
    public required TextRenderer act;

    public static readonly Template Template = new("Workshop/Figures", () =>
    {
        // Only its body: without a fight it never shoots.
        var model = Bosses.Duskhorn.Build().Children[0];
        model.SetParent(null, keepPlace: false);
        model.Transform.LocalPosition = new(0, 2.2f, 0);
        var act = Field.Caption("", 0, 4.6f, 30);
        return new SceneObject
        {
            Field.Ground(), model, act,
            Book("effects/explosions#mid-", 6, -1.9f), Book("effects/pops#heavy-", 6, 0), Book("effects/explosions#large-", 6, 1.9f), Field.Caption("Flip-books", 0, -1.95f),
            Swing(1, -1.9f), Swing(2.5f, 0), Swing(-1, 1.9f), Field.Caption("One clip: ×1, ×2.5 and backwards", 0, -4.5f),
            new FiguresPage { boss = model.Need<Animator>(), act = act.Need<TextRenderer>() },
        };
    });

    static SceneObject Book(string pictures, int count, float x)
    {
        var page = new SpriteRenderer { sprite = pictures + 1 };
        return new SceneObject("Book", at: new(x, -1.2f, 0)) { page, new FlipBook { page = page, pictures = [.. Enumerable.Range(1, count).Select(i => pictures + i)], pace = 8 } };
    }

    static SceneObject Swing(float speed, float x)
    {
        var pet = Field.Picture("pets/Pet_02", 0, -0.75f);
        var arm = new SceneObject("Arm") { Field.Line("#ffffff", 0.04f, false, default, new(0, -0.6f)), pet };
        return new SceneObject("Swing", at: new(x, -2.7f, 0))
        {
            arm,
            new Animator
            {
                { "Swing", new Clip(1.6f, loops: true) { arm.Turning((0, -35), (0.8f, 35, Ease.InOutSine), (1.2f, -20, Ease.OutBack), (1.6f, -35)), pet.Growing((0, 1), (0.8f, 1.3f), (1.6f, 1)) } },
            }.At(speed),
        };
    }

    protected override void OnStart() => StartRoutine(async () =>
    {
        for (var i = 0; ; i++)
        {
            act.text = Acts[i % Acts.Length];
            boss.Play(act.text);
            await Seconds(1.4f);
        }
    });
}

file static class Words
{
    public static Animator At(this Animator animator, float speed)
    {
        animator.speed = speed;
        return animator;
    }
}
