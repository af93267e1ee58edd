// Writes the tables that follow from the numbers in Balance.cs: dotnet run --project tools/Balance
using Halvane.Tools;

foreach (var table in Table.All())
{
    var file = Content.Folder($"tables/{table.Name}.json");
    var text = TableWriter.Write(table.Content);
    if (File.Exists(file) && File.ReadAllText(file) == text) continue;
    Directory.CreateDirectory(Path.GetDirectoryName(file)!);
    File.WriteAllText(file, text);
    Console.WriteLine($"{table.Name}.json");
}
