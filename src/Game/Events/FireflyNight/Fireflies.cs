using Halvane.Game.Battle;
using static Halvane.Game.Battle.ItemParts;

namespace Halvane.Game;

/// <summary>What there is to catch in a Firefly Night.</summary>
public static class Fireflies
{
    public static readonly Template Bubble = new("Items/Firefly", () =>
    {
        var line = Light(0.05f, "#fff2a0a0");
        var ring = Light(0.09f, "#fff6c8");
        ring.useWorldSpace = false;
        var firefly = new SceneObject("Firefly") { Picture("events/firefly-night/bubble") };
        var life = new Animator { { "Float", new(2, loops: true) { firefly.Swinging(2, times: 1, from: -8, to: 8), firefly.Breathing(2, times: 3, by: 0.05f) } } };
        return Put(new ItemEventController
        {
            myPhysic2DController = Fall(0.8f, mass: 0.5f), line = line, progressBar = ring, life = life,
            soundCollected = "pickups/power", effectCollectedPrefab = Effects.ItemPicked,
        }, Shine(1.4f, "#ffe27a90"), firefly, new SceneObject("Life") { life }, new SceneObject("Line") { line }, new SceneObject("Ring") { ring });
    });

    static LineRenderer Light(float width, Color color) => new() { startWidth = width, endWidth = width, startColor = color, endColor = color, sortingLayer = SortingLayer.Items, sortingOrder = 4 };
}
