using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Halvane.Game.Debug.Tools;

/// <summary>How the cells of a spreadsheet come: row by row, or column by column.</summary>
public enum GoogleSheetDimension { DIMENSION_UNSPECIFIED = 0, ROWS, COLUMNS }

public sealed class GoogleSheetError
{
    public int code;
    public string message = "", status = "";

    public override string ToString() => $"Error {code} - {status}: {message}";
}

/// <summary>Reads what designers have written into a spreadsheet on the net, to be compared with the game's tables.</summary>
/// <param name="server">Where the sheets are, such as <c>https://sheets.example</c>.</param>
public sealed class GoogleSheetReader(string server, string apiKey, string spreadsheetId)
{
    const string AddressVariable = "HALVANE_SHEETS", KeyVariable = "HALVANE_SHEETS_KEY";

    public bool isError { get; private set; }

    public GoogleSheetError? error { get; private set; }

    public string rawResult { get; private set; } = "";

    /// <summary>What is typed is in the log, so the key isn't.</summary>
    [ConsoleCommand("cells", $"Cells of a spreadsheet, such as cells 1AbC \"Ship levels\" A1 D20. {AddressVariable} says where the sheets are, {KeyVariable} has the key")]
    static void ReadCells(string spreadsheet, string sheet, string from, string to) => Background.Start(async () =>
    {
        if (Environment.GetEnvironmentVariable(AddressVariable) is not { Length: > 0 } server)
        {
            Log.Warn($"{AddressVariable} doesn't say where the sheets are");
            return;
        }
        var reader = new GoogleSheetReader(server, Environment.GetEnvironmentVariable(KeyVariable) ?? "", spreadsheet);
        await reader.Load(from, to, sheet);
        if (reader.isError) Log.Warn($"{reader.error}");
        else Log.Info(string.Join('\n', reader.GetValues().Select(static row => string.Join('\t', row))));
    });

    public Task Load(string from, string to, string sheet) => Load(from, to, sheet, GoogleSheetDimension.ROWS);

    /// <summary>The same column by column.</summary>
    public Task LoadRows(string from, string to, string sheet) => Load(from, to, sheet, GoogleSheetDimension.COLUMNS);

    /// <summary>A list of rows, or of columns. Cells behind the last that is filled are left out.</summary>
    public JArray GetValues() => (JArray?)JObject.Parse(rawResult)["values"] ?? [];

    async Task Load(string from, string to, string sheet, GoogleSheetDimension dimension)
    {
        (isError, error, rawResult) = (false, null, "");
        try
        {
            var reply = await Internet.Current.Send(new(
                $"{server}/v4/spreadsheets/{Escape(spreadsheetId)}/values/'{Escape(sheet)}'!{Escape(from)}:{Escape(to)}?key={Escape(apiKey)}&majorDimension={dimension}"));
            rawResult = Encoding.UTF8.GetString(reply.Body);
            if (JObject.Parse(rawResult)["error"] is { } told) Fail(told.ToObject<GoogleSheetError>()!);
        }
        catch (NoReply fault)
        {
            Fail(new() { message = fault.Message });
        }
        catch (JsonException)
        {
            Fail(new() { message = "What has come is no answer of a spreadsheet" });
        }
    }

    void Fail(GoogleSheetError what) => (isError, error) = (true, what);

    static string Escape(string text) => Uri.EscapeDataString(text);
}
