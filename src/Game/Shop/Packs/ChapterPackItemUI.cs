namespace Halvane.Game;

/// <summary>A chapter's pack: what is in it, and what it costs.</summary>
public sealed class ChapterPackItemUI : ScreenPart
{
    const int Columns = 4;
    const float CellSide = 200;

    public required ChapterPackInfo pack;
    public required ButtonWithPrice buy;

    /// <param name="screenLabel">Who sells it, as the analytics know it.</param>
    /// <param name="isPrompted">It came up by itself.</param>
    public static ChapterPackItemUI Make(ChapterPackInfo pack, string screenLabel, bool isPrompted)
    {
        var heading = Row(16, Text(pack.chapter == 0 ? Texts.Get("UI/ChapterPack_Prologue") : Texts.Get("UI/ChapterPack_Name", pack.chapter), Styles.Heading)).Packed(Side.Middle).Height(64);
        if (pack.saleText != "") heading.Holds(Pill(Palette.Gain, 48, Text(pack.Sale, Styles.Small with { Color = Color.White })).Padded(18, 0, 18, 0));
        var buy = PriceButton(Primary(Texts.Get("UI/Buy")).Letters(46).Height(136)).SetStorePrice(pack.FullPackId);
        buy.Button.Tapped = () => PurchaseManager.Instance.TaskInitiatePurchase(new(pack.FullPackId) { Prompted = isPrompted, ScreenLabel = screenLabel }).Forget();
        return Column(28, heading, RewardGrid(pack.rewards, Columns, CellSide), buy).Padded(8, 0, 8, 12).With(new ChapterPackItemUI { pack = pack, buy = buy });
    }
}
