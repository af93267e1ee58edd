using Halvane.Game.Battle;
using static Halvane.Game.Battle.ItemParts;

namespace Halvane.Game;

/// <summary>What there is to catch in a Firefly Night.</summary>
public static class Fireflies
{
    public static readonly Template Bubble = new("Items/Firefly", () =>
    {
        var line = new LineRenderer { startWidth = 0.05f, endWidth = 0.05f, startColor = "#fff2a0a0", endColor = "#fff2a0a0", sortingLayer = SortingLayer.Items, sortingOrder = 4 };
        var ring = new RingGauge { sortingLayer = SortingLayer.Items, sortingOrder = 4, hasTrack = false };
        var firefly = new SceneObject("Firefly") { Picture("events/firefly-night/bubble") };
        var life = new Animator { { "Float", new(2, loops: true) { firefly.Swinging(2, times: 1, from: -8, to: 8), firefly.Breathing(2, times: 3, by: 0.05f) } } };
        return Put(new ItemEventController
        {
            myPhysic2DController = Fall(0.8f, mass: 0.5f), line = line, progressBar = ring, life = life,
            soundCollected = "pickups/power", effectCollectedPrefab = Effects.ItemPicked,
        }, Shine(1.4f, "#ffe27a90"), firefly, new SceneObject("Life") { life }, new SceneObject("Line") { line }, new SceneObject("Ring") { ring });
    });
}
