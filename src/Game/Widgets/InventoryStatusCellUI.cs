using Halvane.Engine.Text;

namespace Halvane.Game;

/// <summary>Tells how much room there is for pets or equipment, and leads to more of it; to somebody without any pet it promises the first.</summary>
public sealed class InventoryStatusCellUI : ScreenPart
{
    const float BlinkSeconds = 0.5f;

    static readonly TextStyle Free = Styles.Small.Centred(), Full = Free with { Color = Palette.Short };

    public required Button button;
    public required Label status;

    public static InventoryStatusCellUI Cell() =>
        EmptyCell(CellRows.Side).As(out var button).Holds(Text("", Free).Across(8, 8).Bottom(14).Height(40).As(out var status))
            .With(new InventoryStatusCellUI { button = button, status = status });

    public void Init(PetData pets, Action tapped)
    {
        Init(pets.listPetDetail.Count, pets.limitPetSlot, tapped);
        if (pets.listPetDetail.Count == 0) status.text = "";
    }

    public void Init(int have, int room, Action tapped)
    {
        (button.Tapped, button.isAside) = (tapped, true);
        status.text = $"{have} / {room}";
        var isFull = have >= room;
        status.style = isFull ? Full : Free;
        status.StopFading();
        status.color = Color.White;
        if (isFull && !Screens.Current.movesLittle) status.FadeTo(0.4f, BlinkSeconds).Ease(Ease.InOutSine).Cycles(-1, CycleMode.Yoyo).InRealTime();
    }
}
