using System.Diagnostics;
using Mythloom.Game.App;
using Mythloom.Screens;
using Mythloom.Screens.Title;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Mythloom.Benchmarks;

/// <summary>What needs a display: how soon the player sees something, and how fast OpenGL paints. Each start is a process of its own.</summary>
static class WindowFigures
{
    public const string BareWindow = "bare-window", Game = "game";

    const int Starts = 5;

    static readonly SKColor Cloth = new(0x1E, 0x14, 0x30);

    static double SinceStart => (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalMilliseconds;

    /// <summary>False when a figure misses its goal; without a display nothing is measured.</summary>
    public static bool Run()
    {
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
        {
            Console.WriteLine("There is no display for the figures of the window.");
            return true;
        }
        SDL_Quit();

        var starts = new (double Bare, double Cloth, double Lit, double LongestFrame)[Starts];
        foreach (ref var start in starts.AsSpan())
        {
            start.Bare = Start(BareWindow)[0];
            double[] game = Start(Game);
            (start.Cloth, start.Lit, start.LongestFrame) = (game[0], game[1], game[2]);
        }
        double cloth = Median(starts.Select(start => start.Cloth)), lit = Median(starts.Select(start => start.Lit));
        double share = Median(starts.Select(start => start.Cloth / start.Bare));
        Console.WriteLine($"start to the first frame: {cloth:F0} ms, {share:F2} x of a bare window (goal 1.5)");
        double longest = Median(starts.Select(start => start.LongestFrame));
        Console.WriteLine($"start to the lit title: {lit:F0} ms (goal 2500)");
        Console.WriteLine($"longest frame from there into the save and home: {longest:F0} ms (goal 50)");
        return share < 1.5 & lit < 2500 & MeasureOpenGl() & HandFigures.Run() & SeenBattleFigures.Run();
    }

    /// <summary>The barest window that the same libraries can open.</summary>
    public static unsafe void OpenBareWindow()
    {
        SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO);
        GraphicsCardEasel.Prepare();
        var window = SDL_CreateWindow("bare", 1920, 1080, SDL_WindowFlags.SDL_WINDOW_OPENGL);
        SDL_GL_CreateContext(window);
        using var context = GRContext.CreateGl(GRGlInterface.Create());
        using var target = new GRBackendRenderTarget(1920, 1080, 0, 8, new GRGlFramebufferInfo(0, 0x8058));
        using var surface = SKSurface.Create(context, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
        surface.Canvas.Clear(Cloth);
        context.Flush();
        SDL_GL_SwapWindow(window);
        Console.WriteLine($"{SinceStart:F0}");
    }

    public static void OpenGame()
    {
        using var host = new WindowHost("Mythloom benchmark", Cloth) { IsUnattended = true };
        double cloth = SinceStart;
        host.Run(() =>
        {
            Opening.Start();
            Report(cloth).Forget();
        });
    }

    static async Task Report(double cloth)
    {
        while (ViewController.instance.currentView is not AuthenView { IsLit: true } || LoadingController.IsCovered) await Wait.EndOfFrame;
        double lit = SinceStart;
        await Wait.RealSeconds(1.5);
        var watch = Stage.Root.Add(new FrameWatch { Kept = true });
        Pointer.Tap("Play");
        await Wait.RealSeconds(1);
        Console.WriteLine($"{cloth:F0}\n{lit:F0}\n{watch.Longest:F0}");
        Window.Quit();
    }

    sealed class FrameWatch : Node
    {
        long _last;

        public double Longest { get; private set; }

        protected override void OnUpdate()
        {
            long now = Stopwatch.GetTimestamp();
            if (_last != 0) Longest = Math.Max(Longest, Stopwatch.GetElapsedTime(_last, now).TotalMilliseconds);
            _last = now;
        }
    }

    static bool MeasureOpenGl()
    {
        using var host = new WindowHost("Mythloom benchmark", Cloth, forcesOpenGl: true) { IsUnattended = true };
        bool isOnTarget = false;
        host.Run(() =>
        {
            EngineFigures.BuildBattle();
            MeasureOpenGl(host, result => isOnTarget = result).Forget();
        });
        return isOnTarget;
    }

    /// <summary>Once everything in the picture is painted.</summary>
    static async Task MeasureOpenGl(WindowHost host, Action<bool> done)
    {
        await Wait.RealSeconds(2);
        done(host.MeasureWith((canvas, finish) => EngineFigures.MeasureDrawing("OpenGL", canvas, finish)));
        Window.Quit();
    }

    static double[] Start(string what)
    {
        using var process = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, what) { RedirectStandardOutput = true, RedirectStandardError = true })!;
        string[] lines = process.StandardOutput.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries);
        process.WaitForExit();
        return [.. lines.Select(double.Parse)];
    }

    static double Median(IEnumerable<double> values) => values.Order().ElementAt(Starts / 2);
}
