using System.Diagnostics;
using System.Numerics;
using R3;
using SkiaSharp;

namespace Mythloom.Benchmarks;

/// <summary>The engine's own costs, without the game.</summary>
static class EngineFigures
{
    const int MeasuredFrames = 3000;

    public static void Run()
    {
        MeasureQuietFrame();
        MeasureTweens();
        MeasureBattle();
    }

    static void MeasureQuietFrame()
    {
        using var game = new Headless();
        for (int panel = 0; panel < 20; panel++)
        {
            var branch = Layers.Canvas().Add(new Node { Size = new(400, 300), Place = new(panel * 40 - 400, 0) });
            for (int row = 0; row < 11; row++)
            {
                var line = branch.Add(new Node { Size = new(400, 25), Place = new(0, row * 25 - 130), Catches = true });
                for (int cell = 0; cell < 8; cell++) line.Add(cell == 0 ? new Busy() : new Node { Size = new(40, 25), Place = new(cell * 50 - 180, 0) });
            }
        }
        game.Hover(new Vector2(960, 540));

        var (time, bytes) = Measure(MeasuredFrames, () => game.Step());
        PrintCost("quiet frame, 2,000 nodes", time, bytes, 50);
    }

    static void MeasureTweens()
    {
        using var game = new Headless();
        for (int i = 0; i < 300; i++) Layers.Canvas().Add(new Node()).TweenPlace(new(i, 100), 60 + i).Loops(-1, Loop.ThereAndBack);
        var (time, bytes) = Measure(MeasuredFrames, Tweens.Run);
        PrintCost("300 running tweens", time, bytes, 100);
    }

    /// <summary>Two fighters, ten cards, 60 texts and numbers on them, and 200 particles, with all automatic animations running.</summary>
    static void MeasureBattle()
    {
        using var game = new Headless();
        BuildBattle();
        game.Hover(new Vector2(960, 200));

        var (time, bytes) = Measure(MeasuredFrames, () => game.Step());
        PrintCost("battle without its picture", time, bytes, 2000);

        using var surface = SKSurface.Create(new SKImageInfo(1920, 1080));
        MeasureDrawing("the processor", surface.Canvas, static () => { });
    }

    public static void BuildBattle()
    {
        BuildStage();
        for (int i = 0; i < 10; i++)
        {
            var card = Layers.Canvas(1).Add(new Node { Size = new(213, 301), Place = new(i * 120 - 540, -400), Angle = 18 - i * 4, Catches = true });
            card.Add(new Picture(Pictures.Find("card_1001_0")) { Fill = true });
            card.Add(new Label(new(20), "Dive") { Anchor = Anchor.Top });
            card.Add(new Label(new(34) { Outline = 3 }, "1") { Anchor = Anchor.TopLeft });
            card.Add(new Label(new(18), "ATTACK") { Anchor = Anchor.Centre });
            card.Add(new Label(new(18), "Deal <b>100%</b> Might.\nFrom your third card this turn, deal it twice.")
            {
                Anchor = Anchor.Bottom, Size = new(180, 100), Wraps = true,
            });
            card.TweenPlaceY(-380, 2).Loops(-1, Loop.ThereAndBack);
            card.StartRoutine(Wait());
            Observable.Interval(TimeSpan.FromSeconds(1), Timers.GameTime).Subscribe(static _ => { }).AddTo(card);
        }
        for (int i = 0; i < 200; i++)
            Layers.Canvas(2).Add(new Picture(Pictures.Find("iconGold"))
            {
                Size = new(24), Place = new(i * 97 % 1900 - 950, i * 57 % 1000 - 500), Angle = i * 7, Alpha = .7f,
            });
    }

    /// <summary>A background, two fighters, and their texts.</summary>
    public static void BuildStage()
    {
        Layers.Canvas(-1).Add(new BackdropView { Backdrop = Backdrops.Find("cedar_gate") });
        foreach (var (name, x) in (ReadOnlySpan<(string, float)>)[("atalanta", -500), ("humbaba", 500)])
        {
            var figure = Layers.Canvas().Add(new Figure { Place = new(x, -150), LooksLeft = x > 0 });
            figure.Show(Puppets.Find(name));
            foreach (var (i, text) in new[] { name, "62 / 100", "9", "14" }.Index())
                figure.Add(new Label(new(22) { Outline = 3 }, text) { Place = new(0, 260 - i * 30) });
            for (int buff = 0; buff < 6; buff++)
            {
                var icon = Layers.Canvas().Add(new Picture(Pictures.Find("iconGold")) { Place = new(x + buff * 60 - 150, -200), Size = new(48) });
                icon.Add(new Label(new(22) { Outline = 3 }, buff.ToString()) { Anchor = Anchor.BottomRight });
            }
        }
    }

    /// <summary>The overhead of the node tree compared with the same drawing commands on their own.</summary>
    public static void MeasureDrawing(string painter, SKCanvas canvas, Action finish)
    {
        using var recorder = new SKPictureRecorder();
        Stage.Draw(recorder.BeginRecording(new(0, 0, 1920, 1080)));
        using var drawing = recorder.EndRecording();
        // Measured alternately, so that other programs on the machine slow down both alike.
        var rounds = new (double Ours, double Bytes, double Alone)[9];
        foreach (ref var round in rounds.AsSpan())
        {
            (round.Ours, round.Bytes) = Measure(10, () =>
            {
                Stage.Draw(canvas);
                finish();
            });
            (round.Alone, _) = Measure(10, () =>
            {
                canvas.DrawPicture(drawing);
                finish();
            });
        }
        double drawn = rounds.Select(round => round.Ours).Order().ElementAt(rounds.Length / 2);
        double share = rounds.Select(round => round.Ours / round.Alone).Order().ElementAt(rounds.Length / 2);
        Report.Print($"battle drawn by {painter}", drawn, "ms");
        Report.Under($"battle drawn by {painter}", share, 1.2, "times the same strokes alone");
        Report.NoBytes($"battle drawn by {painter}", rounds.Min(round => round.Bytes));
    }

    static void PrintCost(string what, double milliseconds, double bytes, int mostMicroseconds)
    {
        Report.Under(what, milliseconds * 1000, mostMicroseconds, "µs");
        Report.NoBytes(what, bytes);
    }

    static IEnumerator<Wait> Wait()
    {
        while (true) yield return Engine.Wait.NextFrame;
    }

    /// <summary>The median in milliseconds and the allocated bytes per call, after the same number of calls to warm up.</summary>
    static (double Time, double Bytes) Measure(int calls, Action call)
    {
        var times = new double[calls];
        for (int i = 0; i < calls; i++) call();
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < calls; i++)
        {
            long start = Stopwatch.GetTimestamp();
            call();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        long bytes = GC.GetAllocatedBytesForCurrentThread() - before;
        Array.Sort(times);
        return (times[calls / 2], bytes / (double)calls);
    }

    /// <summary>Requests every frame without doing anything in it.</summary>
    sealed class Busy : Node
    {
        protected override void OnUpdate() { }
    }
}
