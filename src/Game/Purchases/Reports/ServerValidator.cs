using System.Globalization;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Halvane.Game;

/// <summary>Reports purchases to the game's server, which checks their receipts. What the player has got he keeps, whatever it says.</summary>
public static class ServerValidator
{
    /// <param name="onValidated">Hears whether the receipt was a good one, if the server answers.</param>
    public static void Send(InAppPurchaseTransaction transaction, Action<bool> onValidated)
    {
        try
        {
            var product = transaction.ProcessingData!.PurchaseProduct;
            var (receipt, signature) = StoreReceipt.Signed(JObject.Parse(product.Receipt));
            WebserviceHelper.Instance.PostPurchase(
                transaction, receipt, signature, product.LocalizedPrice.ToString(CultureInfo.InvariantCulture), product.CurrencyCode, (isGood, _, _) => onValidated(isGood));
        }
        catch (Exception fault) when (fault is JsonException or InvalidCastException)
        {
            ExceptionLogger.LogException(fault);
        }
    }
}
