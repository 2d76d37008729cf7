using Mythloom.Game.App;
using Mythloom.Game.Save;
using Mythloom.Screens;
using Mythloom.Tests.Screens;
using SkiaSharp;
using static SDL.SDL3;

namespace Mythloom.Benchmarks;

/// <summary>A real window at the size of the canvas, with a new save that is deleted when the window closes.</summary>
sealed class GameWindow : IPlayedGame, IDisposable
{
    public static readonly SKColor Cloth = new(0x1E, 0x14, 0x30);

    readonly DirectoryInfo _folder;
    readonly bool _hasGrownSave;
    readonly List<string> _complaints = [];

    /// <param name="forcesOpenGl">See <see cref="WindowHost"/>.</param>
    /// <param name="hasGrownSave">Begins with a save in which weeks were played.</param>
    public GameWindow(bool forcesOpenGl = false, bool hasGrownSave = false)
    {
        _hasGrownSave = hasGrownSave;
        // Without speakers, no sound would be rendered, which takes much of a player's processor. With this driver there are some that nobody hears.
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "dummy"u8);
        Host = new("Mythloom benchmark", Cloth, forcesOpenGl, Opening.ReadAhead) { IsUnattended = true };
        _folder = Directory.CreateTempSubdirectory("mythloom-");
    }

    public WindowHost Host { get; }

    Host IPlayedGame.Stage => Host;

    public IEnumerable<string> Complaints => _complaints;

    /// <param name="play">Runs the frames that it needs itself.</param>
    public void Play(Action play) => Host.Run(() =>
    {
        Log.Sink += line =>
        {
            if (line.Level >= LogLevel.Warning) _complaints.Add(line.Text + line.Exception);
        };
        if (_hasGrownSave) GrownSave.Write(_folder.FullName);
        Preferences.Open(_folder.FullName);
        Host.Resize(new((int)Stage.CanvasSize.X, (int)Stage.CanvasSize.Y));
        Host.RunUntil(() => Stage.PixelSize == Stage.CanvasSize);
        Artworks.Start(Layers.CanvasScale);
        Tests.Config.Tutorials.SwitchOff();
        using LongFrames frames = new(Host);
        play();
        Window.Quit();
    });

    /// <summary>Starts the game and goes from the title screen into the save.</summary>
    public void EnterHome()
    {
        Opening.Start();
        Host.RunUntil(() => BootLoader.IS_INITIALIZED && !LoadingController.IsCovered, atMost: 60);
        Host.Run(1.5);
        Host.Tap("Play");
        Host.RunUntil(() => ViewController.instance.currentView?.index == ViewIndex.HomeView && DataAPIController.IsSaveData, atMost: 60);
    }

    public void Await(Task task)
    {
        Host.RunUntil(() => task.IsCompleted, atMost: 120);
        task.GetAwaiter().GetResult();
    }

    /// <exception cref="InvalidOperationException">An error occurred in the game, so the figures are invalid.</exception>
    public void Dispose()
    {
        Host.Dispose();
        _folder.Delete(recursive: true);
        if (Host.HadErrors) throw new InvalidOperationException(string.Join('\n', _complaints));
    }
}
