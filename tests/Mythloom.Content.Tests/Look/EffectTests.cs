using SkiaSharp;

namespace Mythloom.Tests.Look;

public class EffectTests
{
    [Fact]
    public void Every_effect_flares_up_over_the_figure_and_is_gone_in_time()
    {
        using var game = new Headless(width: 480, height: 270);
        var figure = Layers.Canvas().Add(new Figure { Place = new(0, -240) });
        Assert.NotEmpty(StageEffects.Names);
        foreach (string name in StageEffects.Names)
        {
            var effect = StageEffects.Read(name);
            figure.Play(effect);
            game.Run(effect.Seconds / 2);
            Assert.True(HasLight(), $"{name} is not seen");
            game.Run(effect.Seconds / 2 + .1);
            Assert.False(HasLight(), $"{name} does not end");
        }
        Assert.Empty(game.Lines);

        bool HasLight()
        {
            using var picture = SKBitmap.Decode(game.Picture("effect"));
            return picture.Pixels.Any(pixel => pixel.Red + pixel.Green + pixel.Blue > 250);
        }
    }
}
