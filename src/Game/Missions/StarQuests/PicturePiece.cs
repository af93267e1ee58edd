namespace Halvane.Game;

/// <summary>A picture that stars uncover, or a piece of it.</summary>
public static class PicturePiece
{
    const float Corner = 14;

    /// <param name="side">Of the whole picture.</param>
    public static Pane View(QuestRewardData quest, float side, PicturePieceData? part = null)
    {
        part ??= PicturePieceData.Whole;
        var whole = Pane().Size(side).Left(-part.X * side).Top(-part.Y * side);
        foreach (var layer in quest.RewardPicture) whole.Holds(View(layer, side));
        return Pane(new Window { radius = Corner }, whole).Size(part.Width * side, part.Height * side);
    }

    /// <summary>The place of a piece that is still to be found, with the stars that it takes. A tap on it says so.</summary>
    public static Pane Locked(PieceRewardData piece, float side)
    {
        var place = Pane(
            new Picture { sprite = "ui/parts/inset" },
            Column(4, Row(0, Icon("lock", 64)).Packed(Side.Middle), Row(0, Value("star", Writing.Amount(piece.RequireStar))).Packed(Side.Middle)).Across().Middle())
            .Size(piece.Part.Width * side, piece.Part.Height * side);
        place.With(new Button { interactable = false, why = Texts.Get("StarPicture/PieceNeeds", piece.RequireStar) });
        return place;
    }

    static Picture View(PictureLayer layer, float side)
    {
        var picture = new Picture { sprite = layer.sprite, shape = layer.size == 0 ? Picture.Shape.Covers : Picture.Shape.Whole };
        return layer.size == 0 ? Make(picture).Fill()
            : Make(picture).Size(layer.size * side).Left((layer.x - layer.size / 2) * side).Top((layer.y - layer.size / 2) * side);
    }
}
