using Mythloom.Screens.Theme;
using SkiaSharp;
using Type = Mythloom.Screens.Theme.Type;

namespace Mythloom.Tests.Look;

/// <summary>Languages that need other letters than English, or that are written without spaces.</summary>
public sealed class ScriptTests : IDisposable
{
    static readonly (string Code, string Title, string Text)[] Samples =
    [
        ("ru", "Ткацкий станок историй", "Нанесите <b>8 урона</b> и наложите 2 Горения на врага, затем возьмите карту."),
        ("vi-VN", "Khung cửi kể chuyện", "Gây <b>8 sát thương</b> và đặt 2 Bỏng lên kẻ địch, rồi rút một lá bài."),
        ("zh", "故事织机", "对敌人造成<b>8点伤害</b>，并施加2层灼烧，然后抽一张牌。“直骨角令”（全部）。"),
        ("zh-TW", "故事織機", "對敵人造成<b>8點傷害</b>，並施加2層灼燒，然後抽一張牌。「直骨角令」（全部）。"),
        ("ja-JP", "物語の織機", "敵に<b>8ダメージ</b>を与え、火傷を2付与する。その後カードを1枚引く。「直骨角令」（全部）。"),
        ("ko", "이야기의 베틀", "적에게 <b>8의 피해</b>를 주고 화상 2를 부여한 뒤 카드를 한 장 뽑습니다."),
        ("th-TH", "กี่ทอเรื่องเล่า", "สร้างความเสียหาย <b>8 หน่วย</b>ให้ศัตรูและวางไฟไหม้ 2 ครั้ง จากนั้นจั่วการ์ดหนึ่งใบเพื่อเตรียมพร้อมสำหรับเทิร์นถัดไป"),
    ];

    public void Dispose() => Texts.Language = Texts.English;

    /// <summary>The picture shows titles and rules in all of these languages.</summary>
    [Fact]
    public void Every_script_has_letters_for_reading_and_for_carved_titles()
    {
        const int height = 130;
        using var surface = SKSurface.Create(new SKImageInfo(1200, height * Samples.Length));
        surface.Canvas.Clear(Colour.Night);
        foreach (var (row, (code, title, text)) in Samples.Index())
        {
            Texts.Language = code;
            Assert.True(Fonts.CanWrite(code), code);
            Write(title, Type.Carved(44, Colour.Text), 10, 480);
            Write(text, Type.Body, 500, 330);
            Write(text, Type.Strong, 850, 330);

            void Write(string words, TextStyle style, float left, float width)
            {
                using TextLayout layout = new(words, style);
                surface.Canvas.Save();
                surface.Canvas.Translate(left, row * height);
                layout.Draw(surface.Canvas, new(new(width, height), Anchor.Left));
                surface.Canvas.Restore();
            }
        }
        using var picture = surface.Snapshot().Encode(SKEncodedImageFormat.Png, 90);
        string folder = Directory.CreateDirectory(Path.Combine(AppContext.BaseDirectory, "artifacts")).FullName;
        File.WriteAllBytes(Path.Combine(folder, "scripts.png"), picture.ToArray());
    }

    [Fact]
    public void The_same_title_is_painted_anew_in_another_language()
    {
        Assert.NotEqual(Painted("zh"), Painted("ja-JP"));
        Assert.Equal(Painted("zh"), Painted("zh"));

        static Artwork? Painted(string language)
        {
            Texts.Language = language;
            return new TextLayout("直", new(40) { Carved = true }).Picture(new(new(100, 100), Anchor.Left), null);
        }
    }

    [Fact]
    public void Quotes_are_as_wide_as_the_signs_between_them()
    {
        Texts.Language = "zh";
        Assert.All(Widths("“火”"), static width => Assert.InRange(width, 19.9f, 20.1f));
        Assert.All(Widths("“fire”"), static width => Assert.InRange(width, 4, 16));

        static IEnumerable<float> Widths(string text)
        {
            TextShape shape = new(text, new(20), isPlain: true);
            return text.Select((_, i) => shape[i].Width);
        }
    }

    [Theory]
    [InlineData("zh", "造成8点伤害，抽一张牌。", "造成|8点|伤害，|抽|一张|牌。")]
    [InlineData("zh-TW", "你的回合開始時，獲得50%守護值的格擋。", "你|的|回合|開始時，|獲得|50%守護值|的|格擋。")]
    [InlineData("zh-TW", "獲得50%守護值的格擋。", "獲得|50%守護值|的|格擋。")]
    [InlineData("ja-JP", "「燃焼」を2与える。その後、攻撃カードを1枚引く。", "「燃焼」を|2与える。|その後、|攻撃カードを|1枚引く。")]
    [InlineData("ja-JP", "捨て札1枚につき守り50%分のブロックを得る。", "捨て札1枚につき|守り50%分の|ブロックを|得る。")]
    [InlineData("ja-JP", "このターン、どのカードもこれほどの力はない。", "このターン、|どのカードも|これほどの|力は|ない。")]
    [InlineData("ko", "카드를 뽑습니다.", "카드를 |뽑습니다.")]
    [InlineData("fr", "Gagnez 9\u00A0de\u00A0Blocage et 2 cartes.", "Gagnez |9\u00A0de\u00A0Blocage |et |2 cartes.")]
    [InlineData("pl", "Dobierz 2 karty i odrzuć jedną z ręki.", "Dobierz |2 karty |i odrzuć |jedną |z ręki.")]
    [InlineData("ru", "И в начале боя", "И в начале |боя")]
    [InlineData("th-TH", "พิษ 2 จั่ว", "พิษ |2 |จั่ว")]
    [InlineData("th-TH", "จั่วการ์ดหนึ่งใบ แล้วทิ้ง", "จั่ว|การ์ด|หนึ่ง|ใบ |แล้ว|ทิ้ง")]
    [InlineData("th-TH", "ทุกเทิร์นของคุณเสียหายช้าๆ", "ทุก|เทิร์น|ของคุณ|เสียหาย|ช้าๆ")]
    [InlineData("th-TH", "ด้วยความเสียหายในเทิร์น", "ด้วย|ความเสียหาย|ในเทิร์น")]
    [InlineData("th-TH", "เทิร์นหน้าศัตรูที่ไม่เสีย", "เทิร์นหน้า|ศัตรู|ที่ไม่เสีย")]
    public void Lines_end_only_where_the_script_allows_it(string language, string text, string parts)
    {
        Texts.Language = language;
        TextShape shape = new(text, new(22), isPlain: true);
        Assert.Equal(parts, string.Concat(text.Select((letter, i) => shape[i].Break == BreakKind.Always ? $"{letter}|" : $"{letter}")));
    }

    [Theory]
    [InlineData("zh")]
    [InlineData("zh-TW")]
    public void No_letter_of_a_name_is_left_alone_on_a_Chinese_line(string language)
    {
        Texts.Language = language;
        TextTable texts = new($"texts/{language}/Character.csv", Assert.Fail);
        foreach (string name in texts.All.Where(static entry => entry.Key.StartsWith("character_name_", StringComparison.Ordinal))
            .Select(static entry => entry.Value))
        {
            TextShape shape = new(name, new(22), isPlain: true);
            int start = 0;
            for (int i = 0; i < name.Length; i++)
            {
                if (i + 1 < name.Length && shape[i].Break != BreakKind.Always) continue;
                Assert.True(i > start || name.Length == 1, $"{name} is parted after {name[..(i + 1)]}: add it to content/texts/{language}/words.txt");
                start = i + 1;
            }
        }
    }

    /// <summary>The narrow cards of a full hand have room for three lines of either size.</summary>
    [Theory]
    [InlineData("4ダメージを3回与える。", "4ダメージを|3回与える。")]
    [InlineData("山札と入れ替える。", "山札と|入れ替える。")]
    public void Letters_shrink_a_little_rather_than_part_a_phrase(string text, string parts)
    {
        Texts.Language = "ja-JP";
        using TextLayout layout = new(text, new(22), isPlain: true);
        TextFrame frame = new(new(118, 200), Anchor.Centre) { SmallestSize = 12, LargestSize = 22 };
        var lines = text.Index().GroupBy(letter => layout.LetterBox(letter.Index, frame).Baseline, static letter => letter.Item);
        Assert.Equal(parts, string.Join('|', lines.Select(static line => string.Concat(line))));
    }

    /// <summary>The commonest rule in Japanese is exactly as wide as the column of a card.</summary>
    [Fact]
    public void A_line_that_fits_its_column_exactly_does_not_break()
    {
        Texts.Language = "ja-JP";
        TextLines lines = new(new("16ブロックを得る。", new(28), isPlain: true));
        lines.Break(256);
        Assert.Equal(1, lines.Count);
    }

    [Theory]
    [InlineData("ja-JP", "攻撃を受ける", 100, "攻撃を|受ける")]
    [InlineData("ja-JP", "攻撃を受ける", 60, "攻撃|を|受け|る")]
    [InlineData("ja-JP", "10の炎ダメージを与える。", 170, "10の|炎ダメージを|与える。")]
    [InlineData("ja-JP", "スズメバチになる。", 150, "スズメバチ|になる。")]
    [InlineData("fr", "Gagnez 9\u00A0de\u00A0Blocage", 220, "Gagnez|9\u00A0de\u00A0Blocage")]
    [InlineData("fr", "Gagnez 9\u00A0de\u00A0Blocage", 110, "Gagnez|9\u00A0de\u00A0|Blocage")]
    public void Lines_end_inside_a_phrase_only_if_it_is_longer_than_the_line(string language, string text, float width, string parts)
    {
        Texts.Language = language;
        TextLines lines = new(new(text, new(28), isPlain: true));
        lines.Break(width);
        Assert.Equal(parts, string.Join('|', Enumerable.Range(0, lines.Count).Select(i => text[lines[i].Start..lines[i].End])));
    }
}
