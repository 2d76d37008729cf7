using System.Diagnostics;
using SkiaSharp;

namespace Mythloom.Benchmarks;

/// <summary>Draws what a full battle shows, and compares it with the bare drawing of the same pictures and letters.</summary>
static class DrawingBenchmark
{
    const int Frames = 300;

    public static void Run()
    {
        using var game = new Headless();
        var canvas = Layers.Canvas();
        AddLabels(canvas);
        AddCards(canvas);
        AddParticles(canvas);
        game.Step(2);

        using var surface = SKSurface.Create(new SKImageInfo(1920, 1080));
        using var recorder = new SKPictureRecorder();
        Stage.Draw(recorder.BeginRecording(new(0, 0, 1920, 1080)));
        using var recording = recorder.EndRecording();

        double bare = Time(() => surface.Canvas.DrawPicture(recording)), tree = Time(() => Stage.Draw(surface.Canvas)), frame = Time(() => game.Step());
        long before = GC.GetAllocatedBytesForCurrentThread();
        Stage.Draw(surface.Canvas);
        long drawing = GC.GetAllocatedBytesForCurrentThread() - before;
        game.Step();
        long quiet = GC.GetAllocatedBytesForCurrentThread() - before - drawing;
        Console.WriteLine($"60 labels, 10 cards, 200 particles: {tree:0.000} ms, bare {bare:0.000} ms, quiet frame without drawing {frame:0.0000} ms");
        Console.WriteLine($"allocated: {drawing} bytes by drawing, {quiet} by a quiet frame");
    }

    static void AddLabels(Node canvas)
    {
        TextStyle reading = new(22), number = new(40) { Weight = FontWeight.ExtraBold, Outline = 3 };
        for (int i = 0; i < 60; i++)
            canvas.Add(new Label(i % 3 == 0 ? number : reading, i % 3 == 0 ? $"{i}/90" : "Deal <#FFD65C><b>8 damage</b></color>, then draw a card.")
            {
                Width = 220,
                Place = new(i % 8 * 230 - 800, i / 8 * 90 - 200),
            });
    }

    static void AddCards(Node canvas)
    {
        for (int i = 0; i < 10; i++)
            canvas.Add(new Picture(new Paper(300, 424, i)) { Scale = new(.71f), Angle = 15 - 3 * i, Place = new(i * 140 - 650, -330) });
    }

    static void AddParticles(Node canvas)
    {
        for (int i = 0; i < 200; i++)
            canvas.Add(new Picture(new Paper(24, 24, i % 4)) { Place = new(i * 97 % 1900 - 950, i * 57 % 1000 - 500), Angle = i * 7, Alpha = .7f });
    }

    static double Time(Action draw)
    {
        for (int i = 0; i < 30; i++) draw();
        var times = new double[Frames];
        for (int i = 0; i < Frames; i++)
        {
            long start = Stopwatch.GetTimestamp();
            draw();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        Array.Sort(times);
        return times[Frames / 2];
    }

    sealed record Paper(float Width, float Height, int Hue) : Artwork
    {
        public override SKRect Bounds => new(0, 0, Width, Height);

        public override void Paint(SKCanvas canvas)
        {
            using var paint = new SKPaint { Color = SKColor.FromHsl(Hue * 30, 60, 50), IsAntialias = true };
            canvas.DrawRoundRect(Bounds, 8, 8, paint);
        }
    }
}
