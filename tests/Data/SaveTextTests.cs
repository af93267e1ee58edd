using Newtonsoft.Json;

namespace Halvane.Tests.Data;

public sealed class SaveTextTests
{
    class Ground
    {
        protected int ground = 7;
        int ownSecret = 8;
        public int Secret() => ownSecret;
    }

    sealed class Record : Ground
    {
        public const int Constant = 1;
        public static int Static = 2;
        string text = "\"quoted\" \\ line\nä€😀\x7f\x01";
        public float whole = 1, tenth = 0.1f, none = float.NaN;
        public double large = 1e300;
        public byte small = 200;
        public ulong days = ulong.MaxValue;
        public char letter = 'x';
        public DayOfWeek day = DayOfWeek.Tuesday;
        public DateTime date = new(2024, 3, 5, 14, 7, 9, 250), never = default;
        public int? maybe = null;
        public int[] numbers = [1, 2];
        public Dictionary<string, bool> flags = new() { ["a b"] = true };
        [JsonMapperIgnore] public int remembered = 5;
        public int Property { get; set; } = 3;
        [JsonMapperIgnore] public int Derived { get; set; } = 4;
        public Record? inner;
        public string Text() => text;
    }

    [Fact]
    public void Every_kind_of_value_has_its_form_and_comes_back()
    {
        var text = JsonFieldOnlyMapper.ToJson(new Record());
        Assert.Equal("""
            {"text":"\"quoted\" \\ line\n\u00e4\u20ac\ud83d\ude00\u007f\u0001","whole":1.0,"tenth":0.10000000149011612,"none":0.0,"large":1E+300,
            "small":200,"days":18446744073709551615,"letter":"x","day":2,"date":"03/05/2024 14:07:09","never":"01/01/0001 00:00:00","maybe":null,
            "numbers":[1,2],"flags":{"a b":true},"Property":3,"inner":null,"ground":7}
            """.ReplaceLineEndings(""), text);

        var back = JsonFieldOnlyMapper.ToObject<Record>(text)!;
        Assert.Equal(new Record().Text(), back.Text());
        Assert.Equal((0.1f, 200, ulong.MaxValue, DayOfWeek.Tuesday), (back.tenth, back.small, back.days, back.day));
        Assert.Equal((new DateTime(2024, 3, 5, 14, 7, 9), default), (back.date, back.never));
        Assert.Equal(text, JsonFieldOnlyMapper.ToJson(back));
    }

    [Fact]
    public void What_a_text_lacks_keeps_its_beginning_and_what_a_record_lacks_is_written_again()
    {
        var record = JsonFieldOnlyMapper.ToObject<Record>("""{"whole":2,"tomorrow":{"list":[1.0,null]},"remembered":9,"inner":{"whole":3,"more":"03/05/2024 14:07:09"}}""")!;
        Assert.Equal((2, 0.1f, 9, 3), (record.whole, record.tenth, record.remembered, record.inner!.whole));
        var text = JsonFieldOnlyMapper.ToJson(record);
        Assert.EndsWith(""","ground":7,"tomorrow":{"list":[1.0,null]}}""", text);
        Assert.Contains(""","ground":7,"more":"03/05/2024 14:07:09"}""", text);
    }

    [Theory]
    [InlineData("""{"day":null}""", "Can't assign null to an instance of type System.DayOfWeek")]
    [InlineData("""{"small":300}""", "Can't assign value '300' (type System.Int64) to type System.Byte")]
    [InlineData("""{"small":1.5}""", "Can't assign value '1.5' (type System.Double) to type System.Byte")]
    [InlineData("""{"date":"soon"}""", "Can't assign value 'soon' (type System.String) to type System.DateTime")]
    [InlineData("""{"inner":[]}""", "Type Halvane.Tests.Data.SaveTextTests+Record can't act as an array")]
    [InlineData("""{"whole":2""", "The text breaks off")]
    [InlineData("", "The text is empty")]
    public void A_text_that_does_not_fit_is_refused_with_the_reason(string text, string reason) =>
        Assert.Equal(reason, Assert.Throws<JsonException>(() => JsonFieldOnlyMapper.ToObject<Record>(text)).Message);

    [Fact]
    public void A_record_that_holds_itself_is_refused()
    {
        var record = new Record();
        record.inner = record;
        Assert.StartsWith("Max allowed object depth reached", Assert.Throws<JsonException>(() => JsonFieldOnlyMapper.ToJson(record)).Message);
    }
}
