namespace Halvane.Game;

/// <summary>Little pictures that burst from where something was won and gather where it counts.</summary>
public static class FlyingPieces
{
    const int Fewest = 4, Most = 15;
    const float Between = 0.07f, Spread = 70;

    /// <summary>Ends when the first has arrived: what they bring can be counted up while the others come.</summary>
    /// <param name="over">What they fly over.</param>
    /// <param name="from">Where they start, on the screen.</param>
    public static async Routine Fly(string icon, int count, SceneObject over, Vector3 from, Transform to)
    {
        count = Math.Clamp(count, Fewest, Most);
        Sounds.Play("rewards/reward");
        var flying = count;
        for (var piece = 0; piece < count; piece++)
        {
            var picture = Icon(icon, 56).Free();
            over.Add(picture.SceneObject);
            picture.Transform.Position = from;
            picture.Transform.LocalScale = default;
            Background.Start(Follow(picture, Between * (piece + 1), Between * (count - 1 - piece) / 2));
        }
        await Until(() => flying < count || over.IsDestroyed);

        async Routine Follow(Picture piece, float start, float rest)
        {
            var random = World.Current.Random;
            var aside = new Vector3(random.NextSingle() - 0.5f, -random.Next(2), 0) * Spread;
            piece.Transform.ScaleTo(1, 0.27f).Ease(Ease.OutQuad).Delay(start).InRealTime();
            await piece.Transform.MoveTo(from + aside, 0.3f).Ease(Ease.OutQuad).Delay(start).InRealTime().Done;
            piece.Transform.ScaleTo(0.5f, 0.9f).Ease(Ease.OutQuad).Delay(rest).InRealTime();
            await piece.Transform.MoveTo(to.Position, 1).Ease(Ease.InOutQuart).Delay(rest).InRealTime().Done;
            piece.SceneObject.Destroy();
            Sounds.Play("pickups/gold");
            flying--;
        }
    }
}
