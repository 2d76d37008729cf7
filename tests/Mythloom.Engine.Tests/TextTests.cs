using System.Diagnostics;
using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Mythloom.Tests.Engine;

public class TextTests
{
    static readonly TextStyle Reading = new(22);

    [Theory]
    [InlineData("<#c44352>Relic</color>", "Relic")]
    [InlineData("<color=\"#BBAA7A\">Two <#AB823B>colours</color></color>", "Two colours")]
    [InlineData("Lone</color></size></b> endings</link>", "Lone endings")]
    [InlineData("<size=200%>Run to the end", "<size=44>Run to the end")]
    [InlineData("<#bcab84><size=50%>crossed</color></size> over", "<size=11>crossed</size> over")]
    [InlineData("<material=\"mat/bold 1\">outlined", "outlined")]
    [InlineData("<style=power>strong</style>", "<b>strong</b>")]
    [InlineData("a <style=nobody knows>style</style>", "a style")]
    public void Tags_shape_the_text_and_vanish(string tagged, string same)
    {
        StyleSheet.Define("power", "<link=power><b>", "</b></link>");
        var (label, other) = (new Label(Reading, tagged), new Label(Reading, same));

        Assert.Equal(other.Length, label.Length);
        Assert.Equal(other.TextSize, label.TextSize);
    }

    [Theory]
    [InlineData("1 < 2 and 3 > 2")]
    [InlineData("<unknown>")]
    [InlineData("<size=large>")]
    [InlineData("<#12345>")]
    [InlineData("< b>")]
    [InlineData("<")]
    public void What_is_no_tag_is_text(string text) => Assert.Equal(text.Length, new Label(Reading, text).Length);

    [Fact]
    public void Lines_break_between_words_and_share_them_evenly()
    {
        var text = new Label(Reading, "Draw a card for each burning enemy");
        float line = text.TextSize.Y;

        Assert.Equal(2 * line, text.MeasureText(250).Y, 2);
        Assert.True(text.MeasureText(250).X <= 250);
        Assert.Equal(2 * line, new Label(Reading, "Draw\na card\n").TextSize.Y, 2);
        Assert.Equal(line, new Label(Reading, "Draw<line-height=0>\na card").TextSize.Y, 2);
        Assert.True(new Label(Reading, "Unabreakableverylongword").MeasureText(100).X <= 100);
        Assert.Equal(2 * line, new Label(Reading, "漢字仮名交じり文").MeasureText(100).Y, 2);
        Assert.Equal(new Label(Reading, "敵に\nダメージ").TextSize, new Label(Reading, "敵にダメージ").MeasureText(100));
        Assert.Equal(new Label(Reading, "Pay\n5\u00A0gold").TextSize, new Label(Reading, "Pay 5\u00A0gold").MeasureText(75));
        Assert.Equal(new Label(Reading, "Pay\n5 — or").TextSize, new Label(Reading, "Pay 5 — or").MeasureText(80));

        // Centred text uses the narrowest column that needs no third line, so both lines have a similar length.
        text.Align = Anchor.Centre;
        text.Size = new(300, 100);
        float first = Width(text, 0, 14), second = Width(text, 16, 33);
        Assert.InRange(first / second, .6f, 1.6f);

        // Other lines end early only where a single word would be left for the last one.
        text.Align = Anchor.Left;
        text.Size = new(new Label(Reading, "Draw a card for each burning").TextSize.X + 5, 100);
        Assert.Equal(text.LetterAt(27).Baseline, text.LetterAt(33).Baseline);

        // A line with a single letter has nothing to give to the last one.
        var letters = new Label(Reading, "W i") { Size = new(10, 100), Align = Anchor.TopLeft };
        Assert.NotEqual(letters.LetterAt(0).Baseline, letters.LetterAt(2).Baseline);

        static float Width(Label label, int from, int to) => label.LetterAt(to).TopRight.X - label.LetterAt(from).BottomLeft.X;
    }

    [Fact]
    public void Letters_grow_and_shrink_to_their_box()
    {
        var text = new Label(Reading, "Deal 8 damage") { Size = new(400, 60), AutoSize = (15, 40) };
        float large = Height(text);
        text.Size = new(110, 30);
        float small = Height(text);
        text.Size = new(20, 10);

        Assert.Equal(40 / 22f, large / Height(new(Reading, "Deal")), 2);
        Assert.InRange(small, Height(new(new(15), "Deal")), Height(new(Reading, "Deal")));
        Assert.Equal(Height(new(new(15), "Deal")), Height(text), 2);

        static float Height(Label label) => label.LetterAt(0).TopRight.Y - label.LetterAt(0).BottomLeft.Y;
    }

    [Fact]
    public void Links_are_found_in_order_and_under_the_pointer()
    {
        using var game = new Headless(width: 960, height: 540);
        StyleSheet.Define("burn", "<link=burn>", "</link>");
        var label = Layers.Canvas().Add(new Label(Reading, "Gain <link=\"gem_05\">a gem</link>, then <style=burn>burn</style> it.") { Anchor = Anchor.Centre });
        label.Rebuild();

        Assert.Equal([new("gem_05", "a gem", 5, 10), new("burn", "burn", 17, 21)], label.Links);
        var (bottomLeft, topRight, baseline) = label.LetterAt(18);
        Assert.Equal(1, label.LinkAt(label.ToScreen((bottomLeft + topRight) / 2)));
        Assert.Equal(0, label.LinkAt(label.ToScreen(label.LetterAt(5).BottomLeft + Vector2.One)));
        Assert.Equal(-1, label.LinkAt(label.ToScreen(label.LetterAt(12).BottomLeft + Vector2.One)));
        Assert.Equal(-1, label.LinkAt(Vector2.Zero));
        Assert.InRange(baseline, bottomLeft.Y, topRight.Y);
    }

    [Fact]
    public void Only_a_new_text_is_told()
    {
        int changes = 0;
        Action<Label> count = _ => changes++;
        Label.TextChanged += count;
        var label = new Label(Reading, "12");
        label.Text = "12";
        label.SetText("12");
        label.SetText("13");
        Label.TextChanged -= count;

        Assert.Equal(1, changes);
        Assert.Equal("13", label.Text);
    }

    [Fact]
    public void The_game_does_not_start_without_one_of_its_own_fonts()
    {
        string whole = Fonts.Folder;
        using TemporaryFolder damaged = new();
        foreach (string font in Directory.GetFiles(whole, "OpenSans*")) File.Copy(font, damaged[Path.GetFileName(font)]);
        File.Delete(damaged["OpenSans-MediumItalic.ttf"]);
        Fonts.Check();
        try
        {
            Fonts.Folder = damaged.Path;
            Assert.Contains("OpenSans-MediumItalic.ttf", Assert.Throws<DamagedFileException>(Fonts.Check).Message);
        }
        finally
        {
            Fonts.Folder = whole;
        }
    }

    /// <summary>The two come in packages of their own, and each system has another one for the library.</summary>
    [Fact]
    public void The_library_that_places_letters_is_as_new_as_its_binding()
    {
        string? binding = FileVersionInfo.GetVersionInfo(typeof(HarfBuzzSharp.Font).Assembly.Location).FileVersion;
        Assert.StartsWith(Marshal.PtrToStringUTF8(hb_version_string()) + ".", binding);
    }

    /// <summary>Windows describes round letters by cubic curves, other systems by quadratic ones.</summary>
    [Fact]
    public void A_title_has_the_same_letters_on_every_system()
    {
        using SKPathBuilder quadratic = new(), cubic = new();
        quadratic.MoveTo(10, -70);
        cubic.MoveTo(10, -70);
        AddArch(-130, 110, -70);
        AddArch(-10, 10, -70);
        quadratic.Close();
        cubic.Close();
        using SKPath usual = quadratic.Detach(), windows = cubic.Detach(), expected = Carving.Flare(usual), carved = Carving.Flare(windows);
        Assert.InRange(expected.Bounds.Width, 90, 120);
        Assert.Equal(expected.PointCount, carved.PointCount);
        Assert.All(expected.Points.Zip(carved.Points), pair => Assert.InRange((pair.First - pair.Second).Length, 0, .01f));

        // Any quadratic curve is also a cubic one, whose handles lie at two thirds of the way to the first one's.
        void AddArch(float handleY, float x, float y)
        {
            var from = new SKPoint(120 - x, y);
            var handle = new SKPoint(60, handleY);
            quadratic.QuadTo(handle, new(x, y));
            cubic.CubicTo(TwoThirds(from.X, handle.X), TwoThirds(from.Y, handle.Y), TwoThirds(x, handle.X), TwoThirds(y, handle.Y), x, y);
        }

        static float TwoThirds(float from, float to) => from + (to - from) * 2 / 3;
    }

    [DllImport("libHarfBuzzSharp")]
    static extern nint hb_version_string();
}
