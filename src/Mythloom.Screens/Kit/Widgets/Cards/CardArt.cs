using System.Numerics;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>Shape of the picture's frame on a card, which shows the card's first type.</summary>
public enum CardWindow { Pointed, Round, Bitten, Torn }

/// <summary>The card without texts and numbers: a background in the soul colour, the framed picture, and a light area for the rules text.</summary>
sealed record CardArt(CardLook Look) : Ornament(FullSize)
{
    public static readonly Vector2 FullSize = new(300, 424);

    public static readonly SKRect RulesPaper = new(18, 254, 282, 402);

    const float Middle150 = 150, StripHeight = 35, TypeLine = 24;

    /// <summary>Right end of the cost, beside which the name of a covered card stands, and how far the next card's cost reaches over its edge.</summary>
    const float CostEnd = 62, NextCost = 10;

    protected override float Reach => 36;

    static TextStyle TypeStyle => Theme.Type.Body with { Size = 22.5f, Weight = FontWeight.ExtraBold, LineSpacing = .8f };

    SKColor[] Papers => Look.Soul.Papers;

    SKColor[] FrameMetal => Metal.Of(Look.Rarity);

    public static void PaintBody(SKCanvas canvas, CardLook look)
    {
        var (box, papers) = (SKRect.Create(FullSize.X, FullSize.Y), look.Soul.Papers);
        using var body = Outlines.Plate(box, CornerRadius.Card);
        canvas.DrawShadow(body, 18, 8, .6f);
        canvas.FillPath(body, Brush.Down(box, papers[4].Nearer(.1f), papers[4], papers[5]));
        canvas.DrawLinen(body, .32f);
        canvas.DrawMetal(body, Metal.Of(look.Rarity), 4);
    }

    public override void Paint(SKCanvas canvas)
    {
        PaintBody(canvas, Look);
        PaintWindow(canvas);
        if (Look.IsCovered) PaintNarrowName(canvas);
        else PaintTitle(canvas);
        PaintRulesPaper(canvas);
        PaintTypes(canvas);
    }

    void PaintTitle(SKCanvas canvas)
    {
        PaintWords(canvas, Look.Name, Theme.Type.Carved(27, Colour.Text), SKRect.Create(62, 8, 184, 46));
        PaintStars(canvas, new(Middle150, 2), (int)Look.Rarity, 18, 9, FrameMetal);
    }

    /// <summary>Paints the name beside the cost, in two lines if necessary. Words that are too long are narrowed rather than made smaller.</summary>
    void PaintNarrowName(SKCanvas canvas)
    {
        const float size = 27, top = 4, height = 54, narrowest = .55f;
        var style = Theme.Type.Carved(size, Colour.Text) with { LineSpacing = .7f };
        float room = Look.ShownWidth - CostEnd - NextCost, longest = 0;
        foreach (string part in Look.Name.Split(' '))
        {
            using TextLayout word = new(part, style, isPlain: true);
            longest = Math.Max(longest, word.Measure().X);
        }
        float share = Math.Clamp(room / longest, narrowest, 1);
        using TextLayout name = new(Look.Name, style, isPlain: true);
        canvas.Save();
        canvas.Translate(CostEnd, top);
        canvas.Scale(share, 1);
        name.Draw(canvas, new(new(room / share, height), Anchor.Centre) { SmallestSize = 12, LargestSize = size });
        canvas.Restore();
    }

    void PaintWindow(SKCanvas canvas)
    {
        using var window = CardPicture.Window(Look.Window, Look.PictureShare);
        canvas.DrawShadow(window, 8, 0, .9f);
        CardPicture.Paint(canvas, window, Look, Look.PictureShare);
        canvas.DrawMetal(window, FrameMetal, 2.6f);
    }

    void PaintRulesPaper(SKCanvas canvas)
    {
        var place = RulesPaper with { Top = RulesPaper.Top - Look.RulesRise };
        using var paper = Outlines.Plate(place, 10);
        canvas.DrawGlow(paper, Papers[1], 12, .5f);
        canvas.FillPath(paper, Brush.Ball(Middle150, place.MidY, 190, new SKColor(0xFFFFF8E4), Colour.Paper, Colour.PaperShade));
        canvas.DrawLinen(paper, .2f);
        canvas.StrokePath(paper, Papers[4].Fade(.8f), 2);
    }

    /// <summary>The strip with the card types between picture and rules. Several types on a covered card reach into the picture.</summary>
    public static SKRect TypeStrip(CardLook look)
    {
        string types = TypesOf(look);
        using TextLayout words = new(types, TypeStyle, isPlain: true);
        float width = Math.Min(look.IsCovered ? look.ShownWidth - 20 : 272, words.Measure().X + 26), rise = TypeLine * types.Count('\n');
        return SKRect.Create((look.IsCovered ? look.ShownWidth / 2 + 5 : Middle150) - width / 2, 234 - look.RulesRise - rise, width, StripHeight + rise);
    }

    /// <summary>Several types stand below each other on a covered card.</summary>
    static string TypesOf(CardLook look) => look.IsCovered ? look.Types.Replace(" | ", "\n") : look.Types;

    /// <summary>Paints the strip for the card types, with a scroll at each end if there is room.</summary>
    void PaintTypes(SKCanvas canvas)
    {
        var box = TypeStrip(Look);
        if (box.Width < 150 && !Look.IsCovered)
            foreach (int side in (ReadOnlySpan<int>)[-1, 1]) PaintScroll(canvas, side, box.Width / 2);
        using var strip = Outlines.Plate(box, CornerRadius.Tag);
        canvas.DrawShadow(strip, 6, 2, .6f);
        canvas.FillPath(strip, Brush.Down(box, Papers[4], Papers[5]));
        canvas.DrawMetal(strip, FrameMetal, 2);
        PaintWords(canvas, TypesOf(Look), TypeStyle, SKRect.Inflate(box, -8, 0));
    }

    void PaintScroll(SKCanvas canvas, int side, float from)
    {
        (SKPoint, float)[] spine = [(At(0, 252), 3), (At(18, 250), 4), (At(34, 246), 3)];
        using var scroll = new Ribbon([.. spine, .. Ribbon.Scroll(spine[1], spine[2], -5 * side)]).Outline();
        canvas.StrokePath(scroll, Colour.Ink, 3);
        canvas.FillPath(scroll, FrameMetal[1]);

        SKPoint At(float outward, float y) => new(Middle150 + side * (from + outward), y);
    }

    public static void PaintWords(SKCanvas canvas, string text, TextStyle style, SKRect box)
    {
        using var words = new TextLayout(text, style, isPlain: true);
        canvas.Save();
        canvas.Translate(box.Left, box.Top);
        words.Draw(canvas, new(new(box.Width, box.Height), Anchor.Centre) { Wraps = false, SmallestSize = 12, LargestSize = style.Size });
        canvas.Restore();
    }
}
