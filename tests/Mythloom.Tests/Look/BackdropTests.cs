/*
 * Shows each backdrop in turn in one view on a small stage and requires a pixel with green above
 * 150 in each picture, and no log line at all by the end.
 */
using SkiaSharp;

namespace Mythloom.Tests.Look;

public class BackdropTests
{
    [Fact]
    public void EveryPlaceIsCutWithoutAWordOfComplaint()
    {
        using var game = new Headless(width: 192, height: 108);
        var view = Layers.Canvas().Add(new BackdropView());
        Assert.NotEmpty(Backdrops.Names);
        foreach (string name in Backdrops.Names)
        {
            view.Backdrop = Backdrops.Read(name);
            using var picture = SKBitmap.Decode(game.Picture("place " + name));
            Assert.True(picture.Pixels.Any(pixel => pixel.Green > 150), $"no light in {name}");
        }
        Assert.Empty(game.Lines);
    }
}
