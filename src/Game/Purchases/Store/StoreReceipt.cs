using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Halvane.Game;

/// <summary>Reads what stores write into their receipts: texts of JSON, one within the other.</summary>
public static class StoreReceipt
{
    /// <summary>The number that the player finds on the store's bill; empty where the receipt has none.</summary>
    public static string ExtractOrderId(string receipt)
    {
        if (receipt == "") return "";
        try
        {
            var outer = JObject.Parse(receipt);
            return outer.Value<string>("Store") == "AppleAppStore" ? outer.Value<string>("TransactionID") ?? ""
                : Signed(outer).Content is { Length: > 0 } content ? JObject.Parse(content).Value<string>("orderId") ?? ""
                : "";
        }
        catch (Exception fault) when (fault is JsonException or InvalidCastException)
        {
            ExceptionLogger.LogException(fault);
            return "";
        }
    }

    /// <summary>What the store has signed, and its signature.</summary>
    public static (string Content, string Signature) Signed(JObject receipt) =>
        receipt.Value<string>("Payload") is { Length: > 0 } payload && JObject.Parse(payload) is var inner
            ? (inner.Value<string>("json") ?? "", inner.Value<string>("signature") ?? "")
            : ("", "");
}
