using System.Diagnostics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Screens;
using Mythloom.Screens.Title;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Mythloom.Benchmarks;

/// <summary>Measurements that need a display: how soon the player sees something, and how fast OpenGL draws. Each start uses a process of its own.</summary>
static class WindowFigures
{
    public const string BareWindow = "bare-window", Game = "game", GrownGame = "grown-game";

    const int Starts = 5;

    static double SinceStart => (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalMilliseconds;

    public static void MeasureStart()
    {
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO)) throw new NoWindowException(SDL_GetError() ?? "");
        SDL_Quit();

        var starts = new (double Bare, double Cloth, double Lit, double LongestFrame, double Music, double LongestFrameGrown)[Starts];
        foreach (ref var start in starts.AsSpan())
        {
            start.Bare = Start(BareWindow)[0];
            double[] game = Start(Game, Texts.English);
            start.Cloth = game[0];
            start.Lit = game[1];
            start.LongestFrame = game[2];
            start.Music = game[3];
            start.LongestFrameGrown = Start(GrownGame, Texts.English)[2];
        }
        Report.Print("start to the first frame", Median(starts.Select(start => start.Cloth)), "ms");
        Report.Under("start to the first frame", Median(starts.Select(start => start.Cloth / start.Bare)), 1.5, "times a bare window's");
        Report.Under("start to the lit title, where the player logs in", Median(starts.Select(start => start.Lit)), 800, "ms");
        Report.Under("the title's music after the title is lit", Median(starts.Select(start => start.Music - start.Lit)), SpareCores.AreFew ? 2000 : 1000,
            "ms");
        Report.Under("longest frame from the start into a new save and home", Median(starts.Select(start => start.LongestFrame)), 33, "ms");
        Report.Under("longest frame from the start into a save of weeks and home", Median(starts.Select(start => start.LongestFrameGrown)), 33, "ms");
    }

    /// <summary>One language that is written as English is, and all that have fonts of their own.</summary>
    public static void MeasureLanguages()
    {
        foreach (string language in new[] { "de", "zh", "zh-TW", "ja-JP", "ko", "th-TH" })
        {
            // Measured alternately, so that other programs on the machine affect both alike.
            var starts = Enumerable.Range(0, Starts).Select(_ => (English: Start(Game, Texts.English)[1], Other: Start(Game, language)[1])).ToList();
            double english = Median(starts.Select(static start => start.English)), other = Median(starts.Select(static start => start.Other));
            Report.Print($"start to the lit title in {language}", other, "ms");
            Report.Under($"start to the lit title in {language}", other / english, 1.1, "times that in English");
        }
    }

    public static void MeasureOpenGl()
    {
        using GameWindow game = new(forcesOpenGl: true);
        game.Play(() =>
        {
            LoseGraphicsCard(game.Host);
            EngineFigures.BuildBattle();
            // Waits until everything visible was drawn.
            game.Host.Run(2);
            game.Host.MeasureWith((canvas, finish) => EngineFigures.MeasureDrawing("OpenGL", canvas, finish));
        });
    }

    /// <summary>A driver may restart the graphics card at any moment. Whatever was cached on it has to look the same afterwards.</summary>
    static void LoseGraphicsCard(WindowHost host)
    {
        var cached = Layers.Canvas().Add(new Cached { Size = new(300, 400) });
        var number = new Label(new(40)) { Anchor = Anchor.TopLeft };
        cached.With(new Picture(Pictures.Find("card_1001_0")) { Fill = true }, number);
        // Only the third time, the picture inside has exactly the size at which it is seen.
        for (int i = 5; i <= 7; i++)
        {
            number.Text = $"{i}";
            host.Run(1);
        }
        using var before = Take("before-restart");
        host.MeasureWith(static (canvas, _) => ((GRContext)canvas.Context!).AbandonContext());
        using var still = Take("after-restart");
        Report.None("a cached card after the graphics card was restarted", Count(before, still), "pixels");
        number.Text = "8";
        using var changed = Take("changed-after-restart");
        Report.AtLeast("its new number", Count(before, changed), 100, "pixels");
        cached.Destroy();

        SKBitmap Take(string name)
        {
            host.Run(1);
            string path = host.Picture(name);
            host.Run(1);
            return SKBitmap.Decode(path);
        }

        static int Count(SKBitmap one, SKBitmap other) => one.Pixels.Zip(other.Pixels).Count(static pair => pair.First != pair.Second);
    }

    /// <summary>The simplest window that the same libraries can open.</summary>
    public static unsafe void OpenBareWindow()
    {
        SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO);
        GraphicsCardSurface.Prepare();
        var window = SDL_CreateWindow("bare", 1920, 1080, SDL_WindowFlags.SDL_WINDOW_OPENGL);
        SDL_GL_CreateContext(window);
        using var context = GRContext.CreateGl(GRGlInterface.Create());
        using var target = new GRBackendRenderTarget(1920, 1080, 0, 8, new GRGlFramebufferInfo(0, 0x8058));
        using var surface = SKSurface.Create(context, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
        surface.Canvas.Clear(GameWindow.Cloth);
        context.Flush();
        SDL_GL_SwapWindow(window);
        Console.WriteLine($"{SinceStart:F0}");
    }

    public static void OpenGame(string language, bool isGrown = false)
    {
        using GameWindow game = new(hasGrownSave: isGrown);
        double cloth = SinceStart, lit = 0, longest = 0, music = 0;
        game.Play(() =>
        {
            game.Host.FrameShown += time =>
            {
                longest = Math.Max(longest, time.TotalMilliseconds);
                if (music == 0 && AudioController.instance.Music is { Clip.IsReady: true }) music = SinceStart;
            };
            Preferences.SetText(GameSettingConfig.LANGUAGE_INDEX, language);
            Opening.Start();
            AwaitTitle(game.Host);
            lit = SinceStart;
            game.Host.Run(1.5);
            game.Host.Tap(Texts.General("play"));
            game.Host.Run(1.5);
            game.Host.RunUntil(() => music > 0, atMost: 60);
        });
        Console.WriteLine($"{cloth:F0}\n{lit:F0}\n{longest:F0}\n{music:F0}");
    }

    public static void OpenTitle()
    {
        using GameWindow game = new();
        game.Play(() =>
        {
            Opening.Start();
            AwaitTitle(game.Host);
        });
    }

    static void AwaitTitle(Host host) =>
        host.RunUntil(static () => !LoadingController.IsCovered && ViewController.instance.currentView is AuthenView { IsLit: true }, atMost: 60);

    static double[] Start(params string[] what)
    {
        using var process = Process.Start(
            new ProcessStartInfo(Environment.ProcessPath!, what) { RedirectStandardOutput = true, RedirectStandardError = true })!;
        string[] lines = process.StandardOutput.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries);
        process.WaitForExit();
        return [.. lines.Select(double.Parse)];
    }

    static double Median(IEnumerable<double> values) => values.Order().ElementAt(Starts / 2);
}
