using Halvane.Framework;
using Newtonsoft.Json.Linq;

namespace Halvane.Tests.Framework;

public sealed class CampaignFileTests
{
    [Theory]
    [InlineData("", "empty campaign")]
    [InlineData("[]", "a campaign must be a JSON object")]
    [InlineData("""{ "campaignId": "Fair!" }""", "Fair!: campaignId 'Fair!' must use [a-z0-9_-]; missing schedule; no node")]
    [InlineData("""{ "campaignId": "a", "revision": -1, "status": "Live", "schedule": { "startUtc": "2027-01-02 10:00", "endUtc": "2027-01-02T10:00Z", "claimGraceHours": 720.5 }, "nodes": [{ "nodeId": "n", "typeId": "t" }] }""",
        "a: revision must not be negative; unknown status 'Live'; schedule.endUtc, read as 2027-01-02T10:00:00Z, must be after startUtc; schedule.claimGraceHours must be within 0..720")]
    public void What_is_wrong_with_a_file_is_told_at_once(string text, string problem)
    {
        Assert.False(CampaignParser.TryParse(text, out _, out var error));
        Assert.Equal(problem, error);
    }

    [Fact]
    public void Of_a_file_with_several_lines_the_line_is_told()
    {
        Assert.False(CampaignParser.TryParse("""
            {
                "campaignId": "a", "schedule": { "startUtc": "2027-01-01", "endUtc": "2027-01-02" },
                "nodes": [
                    { "nodeId": "n", "typeId": "t" },
                    { "nodeId": "N", "typeId": "t" }
                ]
            }
            """, out _, out var error));
        Assert.Equal("a: nodeId 'N' must use [a-z0-9_-] (line 5)", error);
    }

    [Theory]
    [InlineData("items", """[{ "itemId": "gem", "onExpire": { "convertTo": "coin", "rate": 2 } }, { "itemId": "coin" }]""", "item 'coin' is the campaign's own, and can't be what 'gem' turns into at the end")]
    [InlineData("items", """[{ "itemId": "gem", "onExpire": { "convertTo": "gold" } }]""", "item 'gem': onExpire.rate must be positive")]
    [InlineData("items", """[{ "itemId": "gem", "onExpire": { "convertTo": "gold", "rate": 2, "remove": true } }]""", "item 'gem': onExpire needs either convertTo + rate or remove")]
    [InlineData("flow", """{ "edges": [{ "from": "a", "to": "b", "when": { "signal": "x", "itemGranted": "y" } }] }""", "flow edge a->b: 'when' needs exactly one of itemGranted, moduleCompleted, signal")]
    [InlineData("flow", """{ "edges": [{ "from": "a", "to": "b", "when": { "signal": "x" } }, { "from": "b", "to": "a", "when": { "signal": "x" } }] }""", "flow: a cycle through 'a' needs an edge marked repeatable")]
    [InlineData("flow", """{ "edges": [{ "from": "a", "to": "b", "when": { "signal": "x" } }, { "from": "b", "to": "a", "when": { "signal": "x" }, "repeatable": true }] }""", null)]
    public void Items_and_flows_have_to_make_sense(string part, string told, string? problem)
    {
        var file = JObject.Parse("""{ "campaignId": "c", "schedule": { "startUtc": "2027-01-01", "endUtc": "2027-01-02" }, "nodes": [{ "nodeId": "a", "typeId": "t" }, { "nodeId": "b", "typeId": "t" }] }""");
        file[part] = JToken.Parse(told);
        CampaignParser.TryParse(file, out _, out var error);
        Assert.Equal(problem is null ? null : $"c: {problem}", error);
    }

    [Fact]
    public void What_can_be_won_is_found_wherever_modules_name_it()
    {
        var file = PlayedCampaigns.Fair.Replace("\"nodes\": [", """
            "nodes": [ { "nodeId": "quests", "typeId": "quest", "config": { "steps": [{ "itemId": "not-a-prize", "rewards": [{ "itemId": "coin", "star": 2, "amount": 3 }, { "itemId": "coin", "star": 2, "amount": 9 }, { "itemId": "9:9:9", "amount": 1 }] }] } },
            """);
        Assert.True(CampaignParser.TryParse(file, out var fair, out _));
        Assert.Equal(["coin ★2", "gold", "gem", "ribbon"], fair.PossibleRewards().Select(row => row.ToString()));
        Assert.Contains("\"startUtc\":\"2028-05-01T00:00:00Z\",\"endUtc\":\"2028-05-08T00:00:00Z\"", CampaignFiles.ShiftTo(file, new(2028, 5, 1)));
    }

    [Theory]
    [InlineData("1.2.3-beta+7", "1.2.3")]
    [InlineData(" 3 ", "3.0.0")]
    [InlineData("1..2", null)]
    [InlineData("1.-2", null)]
    [InlineData("1.2.3.4", null)]
    public void Versions_are_read_as_people_write_them(string text, string? version) => Assert.Equal(version, ModuleVersion.TryParse(text, out var read) ? read.ToString() : null);

    [Theory]
    [InlineData("rarity", "Rare", "RW-rarity config: 'Rare' is not a rarity of gem (common, rare, epic, legendary, mythic)")]
    [InlineData("star", "6", "RW-star config: 6 is outside 1–5 for gem")]
    [InlineData("star", "2.5", "RW-star config: star must be a whole number")]
    public void Rewards_promise_only_what_there_is(string key, string value, string problem)
    {
        List<string> errors = [];
        RewardAttributes.CheckConfig(new JObject { ["itemId"] = "gem", ["amount"] = 1, [key] = key == "star" ? JToken.Parse(value) : value }, null, errors);
        Assert.Equal([problem], errors);
    }

    [Fact]
    public void Levels_are_capped_by_stars()
    {
        var rules = new ListedRewardAttributeRules(null, [new("gear", "Gear") { Items = ["hat"], Traits = new() { LevelMin = 1, LevelMax = 80, LevelMaxByStar = new Dictionary<int, int> { [3] = 40 } } }]);
        List<string> errors = [];
        foreach (var line in new ItemAmount[] { new("hat", 1, Star: 3, Extra: "Lv.50"), new("hat", 1, Extra: "level: 50"), new("hat", 1, Extra: "max") }) RewardAttributes.Check(line, "p", rules, errors);
        Assert.Equal(["RW-level p: level 50 is outside 1–40 for hat at ★3", "RW-level p: extra 'max' of hat is not a level (a whole number 1–80, e.g. 10 or Lv.10)"], errors);
    }

    [Theory]
    [InlineData(999, 2, "999")]
    [InlineData(1000, 0, "1K")]
    [InlineData(1999, 1, "1.9K")]
    [InlineData(1005, 2, "1.00K")]
    [InlineData(2_500_000_000_000, 1, "2.5T")]
    [InlineData(999_999_999_999, 0, "999B")]
    public void Large_numbers_are_cut_and_never_rounded_up(long value, int decimals, string text) => Assert.Equal(text, NumberText.Short(value, decimals));
}
