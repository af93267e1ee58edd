namespace Halvane.Game;

/// <summary>Shows rewards in plain cells, which tell nothing when they are tapped.</summary>
public static class RewardCells
{
    extension(Cell cell)
    {
        public void Show(WSRewardData reward)
        {
            var (image, grade, count) = LookOf(reward);
            cell.Show(image, grade, count);
        }
    }

    public static (string Image, Grade Grade, long Count) LookOf(WSRewardData reward) =>
        RewardLook.Of(reward) is { } look ? (look.Image, look.Grade, look.Count ?? 0) : ("gift", Grade.R, 0);
}
