using System.Numerics;
using System.Reflection;
using System.Runtime.CompilerServices;
using Mythloom.Game.Save;
using Mythloom.Screens.Widgets;
using Mythloom.Tests.Save;
using SkiaSharp;

namespace Mythloom.Tests.Screens;

public sealed class WidgetTests : IDisposable
{
    const BindingFlags Members = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    readonly SavedGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_skin_without_a_figure_leaves_the_hero_on_stage()
    {
        var hero = Stage.Root.Add(new Figure());
        Assert.True(hero.SetupGraphic(17));
        var atalanta = hero.Puppet;
        Assert.NotNull(atalanta);
        int calls = 0;
        hero.SetupGraphicAsync(99999, () => calls++);
        Assert.Same(atalanta, hero.Puppet);
        hero.SetupGraphicAsync(18, () => calls++);
        Assert.NotSame(atalanta, hero.Puppet);
        Assert.Equal(1, calls);
    }

    /// <summary>Every picture is looked up by its hash code. For that of a rectangle or point, the platform needs a library that some systems lack.</summary>
    [Fact]
    public void No_picture_is_looked_up_by_a_value_that_needs_OpenSSL()
    {
        var types = new[] { typeof(Artwork), typeof(Surface) }.SelectMany(type => type.Assembly.GetTypes());
        var compared = types.Where(type => type.IsSubclassOf(typeof(Artwork)) && HasGeneratedHashCode(type)).SelectMany(type => type.GetFields(Members));
        Assert.DoesNotContain(compared.Select(field => field.FieldType), type =>
            type.Assembly == typeof(SKRect).Assembly && type is { IsValueType: true, IsEnum: false } && type != typeof(SKColor));

        static bool HasGeneratedHashCode(Type type) =>
            type.GetMethod(nameof(GetHashCode), Members)?.IsDefined(typeof(CompilerGeneratedAttribute)) ?? false;
    }

    [Fact]
    public void The_shop_tells_when_the_day_ends()
    {
        DataAPIController.SetData(TimerUtility.GetNow().AddSeconds(3661.5), DataPath.DAILY_QUEST_NEXT_RESET_TIME);
        var label = Stage.Root.Add(new TimerCountdown(new(22)));
        TimerUtility.DailyCounting(label, "Resets in");
        Assert.Equal("Resets in 01:01:01", label.Text);
    }

    [Fact]
    public void A_new_state_keeps_the_former_picture_until_it_is_painted_but_another_thing_is_only_sketched()
    {
        using ManualResetEventSlim gate = new(true);
        Artworks.OnDemand = false;
        var surface = Layers.Canvas().Add(new Surface(size => new Slow(size, SKColors.Red, gate)) { Fill = false, Anchor = Anchor.TopLeft, Size = new(40) });
        Assert.Equal(SKColors.Red, Painted());

        gate.Reset();
        surface.Show(size => new Slow(size, SKColors.Blue, gate));
        Assert.Equal(SKColors.Red, Seen());
        Assert.Equal(SKColors.Blue, Painted());

        gate.Reset();
        surface.ShowOther(size => new Slow(size, SKColors.Lime, gate));
        Assert.Equal(SKColors.White, Seen());
        Assert.Equal(SKColors.Lime, Painted());

        SKColor Painted()
        {
            gate.Set();
            Seen();
            Artworks.Finish().Wait();
            return Seen();
        }

        SKColor Seen()
        {
            _game.Stage.Step();
            using var picture = SKBitmap.Decode(_game.Stage.Picture("surface"));
            return picture.GetPixel(20, 20);
        }
    }

    sealed record Slow(Vector2 Size, SKColor Colour, ManualResetEventSlim Gate) : Ornament(Size)
    {
        public override void Paint(SKCanvas canvas)
        {
            Gate.Wait();
            Fill(canvas, Colour);
        }

        public override void Sketch(SKCanvas canvas, float alpha) => Fill(canvas, SKColors.White);

        void Fill(SKCanvas canvas, SKColor colour)
        {
            using SKPaint paint = new() { Color = colour };
            canvas.DrawRect(Box, paint);
        }
    }
}
