using Halvane.Tools;

namespace Halvane.Tests.Config;

public sealed class BalanceTests
{
    /// <summary>Names those that were changed by hand, or whose numbers were changed without running the tool.</summary>
    [Fact]
    public void The_tables_are_those_that_the_tool_writes() =>
        Assert.Empty(Table.All().Where(static table => Content.Folder($"tables/{table.Name}.json") is var file && !(File.Exists(file) && File.ReadAllText(file) == TableWriter.Write(table.Content))).Select(static table => table.Name));

    [Fact]
    [Trait("Kind", "Long")]
    public void The_game_reads_what_the_tool_meant()
    {
        var read = typeof(Tables).GetMethod(nameof(Tables.Read))!;
        foreach (var (name, content) in Table.All())
            Assert.Equal(TableWriter.Write(content), TableWriter.Write(read.MakeGenericMethod(content.GetType()).Invoke(null, [name])!));
    }
}
