/*
 * Checks the look of nodes by reading single pixels, and their reach by tapping and counting
 * clicks. Two coordinate systems meet here: Colours counts from the upper left corner with y
 * downwards, while node places and ToScreen start at the centre with y upwards. Tests that tap or
 * need a running engine create a Headless game first.
 */
using System.Numerics;
using Material.Icons;
using Mythloom.Spare;
using SkiaSharp;
using static Mythloom.Tests.Engine.DrawingParts;

namespace Mythloom.Tests.Engine;

/// <summary>What nodes look like, and which of their parts can be pressed.</summary>
public class DrawingTests
{
    [Theory]
    [InlineData(PictureFill.FromLeft, true, false, true, false)]
    [InlineData(PictureFill.FromTop, true, true, false, false)]
    [InlineData(PictureFill.Clockwise, false, true, false, true)]
    [InlineData(PictureFill.CounterClockwise, true, false, true, false)]
    public void Bars_and_rings_show_their_part(PictureFill from, params bool[] seen)
    {
        // The four places are upper left, upper right, lower left and lower right. A ring starts
        // at the top, so its clockwise half is the right one.
        var half = new Picture(Red) { Size = new(100, 100), Filled = .5f, FillFrom = from };
        Assert.Equal(seen.Select(shows => shows ? Red : None), Colours(half, (30, 20), (70, 20), (30, 80), (70, 80)));
    }

    [Fact]
    public void Artworks_stretch_tile_or_keep_their_borders()
    {
        using var game = new Headless();
        var art = new Framed();
        var native = new Picture(art);
        native.Rebuild();
        Assert.Equal(new(20, 20), native.Size);

        // In a size of 100 x 40, stretching widens the 20 unit art by 5 and its border from 4 to
        // 20, so x = 8 is red. Slices keep the border at 4, and x = 8 is blue. The whole art fits
        // at scale 2, from x = 30 to 70, with nothing beside it. Tiles repeat every 20 units, so x
        // = 22 looks like x = 2.
        Picture Shown(PictureMode mode) => new(art) { Size = new(100, 40), Mode = mode, Slices = new(4) };
        (int, int)[] places = [(2, 20), (8, 20), (22, 20), (50, 20), (98, 20)];
        Assert.Equal([Red, Red, Blue, Blue, Red], Colours(Shown(PictureMode.Stretched), places));
        Assert.Equal([Red, Blue, Blue, Blue, Red], Colours(Shown(PictureMode.Sliced), places));
        Assert.Equal([None, None, None, Blue, None], Colours(Shown(PictureMode.Whole), places));
        Assert.Equal([Red, Blue, Red, Blue], Colours(Shown(PictureMode.Tiled), (2, 10), (8, 10), (22, 10), (30, 30)));

        var silhouette = Shown(PictureMode.Stretched);
        silhouette.Colour = SKColors.Black;
        silhouette.Alpha = .5f;
        // Black as the colour wipes out the blue of the art and leaves only its coverage; .5 * 255
        // is cut to 127.
        Assert.Equal(SKColors.Black.WithAlpha(127), Colours(silhouette, (50, 20))[0]);
    }

    [Fact]
    public void The_hole_of_an_inverted_mask_is_neither_covered_nor_pressed()
    {
        using var game = new Headless();
        var cover = new Target { Size = new(100, 100) };
        var page = Layers.Canvas().Add(new Node { Size = new(100, 100) });
        // The hole reaches from 30 to 70 in pixels, or 20 units from the centre to each side. A
        // tap at 0 falls into it, one at 40 hits the cover.
        page.Add(new InvertMask { Size = new(40, 40) }.With(cover.With(new Picture(Red) { Fill = true })));
        Assert.Equal([Red, None], Colours(page, (10, 50), (50, 50)));

        game.Tap(page.ToScreen(new(0, 0)));
        Assert.Equal(0, cover.Clicks);
        game.Tap(page.ToScreen(new(40, 0)));
        Assert.Equal(1, cover.Clicks);
    }

    [Fact]
    public void What_a_mask_cuts_off_is_neither_seen_nor_pressed()
    {
        using var game = new Headless();
        var wide = new Target { Size = new(200, 40) };
        // The padding takes 10 units off the left side. The child is 40 high and thus covers y =
        // 30 to 70, which leaves (50, 10) empty although the mask includes it.
        var mask = Layers.Canvas().Add(new Mask { Size = new(100, 100), Padding = new(10, 0, 0, 0) }.With(wide.With(new Picture(Red) { Fill = true })));
        Assert.Equal([None, Red, None], Colours(mask, (5, 50), (15, 50), (50, 10)));

        // Only the first tap counts. The second is on the child but 30 units beyond the mask, the
        // third is at x = 5, inside the padding.
        game.Tap(mask.ToScreen(new(0, 0)));
        game.Tap(mask.ToScreen(new(80, 0)));
        game.Tap(mask.ToScreen(new(-45, 0)));
        Assert.Equal(1, wide.Clicks);
    }

    [Fact]
    public void A_mirror_shows_another_branch_over_everything_and_takes_its_presses()
    {
        using var game = new Headless();
        var original = new Target { Size = new(100, 60), Place = new(200, 100), Angle = 90 };
        original.Add(new Picture(Red) { Fill = true });
        var veil = new Picture(Blue) { Fill = true, Catches = true };
        int clicks = 0;
        var mirror = new Mirror(original) { Clicked = () => clicks++ };
        var canvas = Layers.Canvas().With(original, veil, mirror);
        game.Step();
        // Turned by 90 degrees, the original is 60 wide and 100 high. A place 45 above its centre
        // is therefore red and one 45 beside it blue; without the turn it would be the other way
        // round.
        Assert.Equal([Red, Red, Blue], Colours(canvas, (960 + 200, 540 - 100), (960 + 200, 540 - 145), (960 + 245, 540 - 100)));

        original.Place = new(-300, 0);
        // This frame lets the mirror follow the original before the tap is aimed at the new place.
        game.Step();
        game.Tap(original.ScreenPlace);
        Assert.Equal((0, 1), (original.Clicks, clicks));
    }

    [Fact]
    public void A_node_that_cannot_draw_is_told_once_and_leaves_the_others_in_peace()
    {
        using var game = new Headless();
        var canvas = Layers.Canvas().With(new Broken(), new Picture(Red) { Fill = true });
        // A first drawing, so that the second one below would log the error again if it were not
        // remembered.
        canvas.TakePicture().Dispose();

        Assert.Equal([Red], Colours(canvas, (5, 5)));
        Assert.Contains("Broken", Assert.Single(game.Lines).Text);
    }

    [Fact]
    public void Icons_stand_in_texts_in_their_colour()
    {
        // The source is static and outlives the test, hence the reset to null at the end.
        TextSprites.Source = name => Enum.TryParse(name, out MaterialIconKind kind) ? new IconSprite(kind) : null;
        var label = new Label(new(40), "<#FF0000><sprite name=\"Square\"></color><sprite=Square>");
        Assert.Equal([Red, SKColors.White], Colours(label, (22, 27), (66, 27)));
        TextSprites.Source = null;
    }

    [Fact]
    public void Each_icon_is_that_of_the_set() =>
        Assert.All(Enum.GetValues<MaterialIconKind>(), static icon => Assert.Equal(MaterialIconDataProvider.GetData(icon), Icons.Data(icon)));

    [Fact]
    public void Titles_stand_where_their_letters_are()
    {
        using var game = new Headless();
        var title = new Label(new(80) { Carved = true, Colour = Red }, "I\nIII") { Size = new(400, 300), Align = Anchor.BottomRight };
        var (bottomLeft, topRight, _) = title.LetterAt(0);
        var middle = (bottomLeft + topRight) / 2;
        // LetterAt counts from the centre of the 400 x 300 label with y upwards, so 200 is added
        // to x, and y is taken from 150. The place 60 to the left is empty because the short first
        // line is aligned to the right by itself.
        Assert.Equal([Red, None, None],
            Colours(title, ((int)(200 + middle.X), (int)(150 - middle.Y)), ((int)(200 + middle.X) - 60, (int)(150 - middle.Y)), (20, 50)));
    }

    /// <summary>A red frame with a width of 4 around a blue area.</summary>
    sealed record Framed : Artwork
    {
        public override SKRect Bounds => new(0, 0, 20, 20);

        public override void Paint(SKCanvas canvas)
        {
            canvas.Clear(Red);
            using var paint = new SKPaint { Color = Blue };
            canvas.DrawRect(4, 4, 12, 12, paint);
        }
    }

    sealed class Broken : Node
    {
        protected override void Draw(SKCanvas canvas, Vector2 size) => throw new InvalidOperationException();
    }
}
