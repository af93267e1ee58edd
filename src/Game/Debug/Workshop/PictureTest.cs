namespace Halvane.Game.Debug.Workshop;

/// <summary>All that a battle can show, side by side.</summary>
public static class PictureTest
{
    public static readonly Template Scene = new("Scenes/PictureTest", () => new SceneObject
    {
        new SceneObject("Ship", at: new(0, -3, 0)) { new SpriteRenderer { sprite = "ships/Pellit_00", sortingLayer = SortingLayer.Ship } },
        new SceneObject("Monster", at: new(1, 1, 0)) { new SpriteRenderer { sprite = "monsters/Monster_05", sortingLayer = SortingLayer.Enemy } },
    });
}
