using System.Numerics;

namespace Mythloom.Tests.Engine;

public class LayerTests
{
    [Theory]
    [InlineData(1920, 1080, 1920, 1080, 9.6)]
    [InlineData(2400, 1080, 2400, 1080, 12)]
    [InlineData(1440, 1080, 1920, 1440, 7.2)]
    [InlineData(960, 540, 1920, 1080, 9.6)]
    public void The_canvas_always_holds_its_measures_and_the_world_its_height(int width, int height, float canvasWidth, float canvasHeight, float worldWidth)
    {
        using var game = new Headless(width: 800, height: 800);
        var (canvas, world) = (Layers.Canvas(), Layers.World());
        Stage.Root.Size = new(width, height);

        Assert.Equal(new Vector2(canvasWidth, canvasHeight), canvas.Size);
        Assert.Equal(worldWidth, world.Size.X, 3);
        Assert.Equal(5.4f, world.Size.Y, 3);
        Assert.Equal(new Vector2(width, height), canvas.ScreenCorners.TopRight);
        Assert.Equal(new Vector2(width, height) / 2, world.ScreenPlace);
        Assert.Equal(new Vector2(width, height) / 2, Layers.WorldToPixels(Vector2.Zero));
    }

    [Fact]
    public void Layers_lie_on_each_other_by_number_whoever_comes_first()
    {
        using var game = new Headless();
        Node third = Layers.Canvas(2), last = Layers.Canvas(5), second = Layers.World(2), first = Layers.World(-1);

        Assert.Equal([first, second, third, last], Stage.Root.Children);
        Assert.Same(second, Layers.World(2));
    }
}
