using Halvane.Engine.Text;

namespace Halvane.Game.Debug.Workshop;

/// <summary>The same wish in many scripts, and all that tags and styles do to a text.</summary>
public static class TextsPage
{
    static readonly (string Language, string Text)[] Wishes =
    [
        ("English", "May the wind be with you!"), ("Deutsch", "Möge der Wind mit dir sein!"), ("Français", "Que le vent soit avec toi !"),
        ("Tiếng Việt", "Cầu gió luôn bên bạn!"), ("Русский", "Да пребудет с тобой ветер!"), ("Ελληνικά", "Ο άνεμος να είναι μαζί σου!"),
        ("日本語", "風があなたと共にありますように！"), ("中文", "愿风与你同在！"), ("한국어", "바람이 함께하기를!"), ("ไทย", "ขอให้สายลมอยู่กับคุณ!"),
        ("हिन्दी", "हवा आपके साथ रहे!"), ("العربية", "لتكن الرياح معك!"), ("עברית", "שהרוח תהיה איתך!"),
    ];

    static readonly string[] Tags =
    [
        "<color=#1f8f4d>Green</color>, <color=#b3182e>red</color>, <b>bold</b>, <i>leaning</i>, <s>struck out</s>, <u>underlined gaps</u>",
        "<size=70%>Small</size>, <size=140%>large</size>, and <sprite=gold> 250 <sprite=diamond> 12 between words",
        "Left and right in one line: wind <color=#6546e0>ريح</color> wind <color=#6546e0>רוח</color>",
    ];

    const string Tale = "Long texts are wrapped where their language allows it. What does not fit grows smaller until it does.";

    public static readonly Template Template = new("Workshop/Texts", () =>
        Pane(Area("#7cc9fa").Fill(), Panel(10,
            Column(4, [.. from wish in Wishes select (Part)Row(16, Text(wish.Language, Styles.Note).Width(210), Text(wish.Text, Styles.Body).Wide())]),
            Column(8, [.. from line in Tags select (Part)Text(line, Styles.Body with { Size = 32 })]),
            Row(20,
                Box(Text(Tale, Styles.Small.Wrapped() with { Size = 26, VerticalAlign = VerticalAlign.Top })),
                Box(Text(Tale, Styles.Small.Wrapped() with { Size = 60, VerticalAlign = VerticalAlign.Top }))),
            Pane(Area("#5aa9f2").Fill(),
                Text("Outlined", Styles.OnSky(56, Palette.VioletEdge)).Left(30).Middle(),
                Text("Shadowed", Styles.Heading with { Size = 56, Color = Color.White, ShadowOffset = new(4, -5), ShadowColor = "#1b255480" }).Right(30).Middle()).Height(110))
            .Across(40, 40).Top(40)).Fill());

    static Pane Box(Label label) => Pane(new Picture { sprite = "ui/parts/inset" }, label.Fill(18)).Height(300).Wide();
}
