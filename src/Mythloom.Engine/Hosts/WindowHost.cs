using System.Diagnostics;
using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Mythloom.Engine;

/// <summary>
/// A window on the player's desktop. It opens with a first picture, the plain background, before anything else of the game is loaded:
/// <code>
/// using var host = new WindowHost("Mythloom", cloth);
/// host.Run(start: () => Layers.Canvas().Add(new TitleScreen()));
/// </code>
/// </summary>
public sealed unsafe partial class WindowHost : Host
{
    /// <summary>Milliseconds between two checks of a window that is not visible.</summary>
    const int IdleWait = 250;

    /// <summary>In a smaller window no text would be readable.</summary>
    const int LeastWidth = 640, LeastHeight = 360;

    /// <summary>The part of a frame that a series of small steps may fill, alone and together with the painting. The last step begins within it.</summary>
    static readonly TimeSpan LongestSeries = TimeSpan.FromMilliseconds(8), LongestPaintedSeries = TimeSpan.FromMilliseconds(15);

    /// <summary>After so much time, alone and together with the painting, a frame leaves further work to the next one.</summary>
    static readonly TimeSpan LongestWork = TimeSpan.FromMilliseconds(11), LongestPaintedWork = TimeSpan.FromMilliseconds(17);

    /// <summary>However long the painting takes, a frame does so much work, so that everything ends at some time.</summary>
    static readonly TimeSpan LeastWork = TimeSpan.FromMilliseconds(4);

    /// <summary>A frame only waits for its pictures as long as it can still be shown so much time after the last one.</summary>
    static readonly TimeSpan LatestFrame = TimeSpan.FromMilliseconds(26);

    /// <summary>The usual time between two frames.</summary>
    static readonly TimeSpan Pace = TimeSpan.FromSeconds(1 / 60.0);

    readonly string _title;
    readonly string _folder;
    readonly string _placePath;
    readonly Task _fonts = new(Fonts.Check);
    readonly FramePace _pace = new();
    readonly SpareTimeCollector _garbage = new();
    readonly Action<SKCanvas> _drawStage;
    readonly Func<SKCanvas> _restart;
    readonly List<LogLine> _early = [];
    WindowPlace? _place;
    SDL_Window* _window;
    WindowSurface _windowSurface;
    SKSizeI _size;
    LogFile? _log;
    string? _picturePath;
    long _frameStart;
    TimeSpan _sinceShown;

    /// <summary>How long it took to execute the drawing of the last frame, and to show it.</summary>
    TimeSpan _showingTime;

    bool _isHeldBack;

    /// <param name="title">The title of the window; the player's files are stored under this name too.</param>
    /// <param name="cloth">The colour behind everything.</param>
    /// <param name="forcesOpenGl">Paints with OpenGL even where that is slower than the processor alone.</param>
    /// <param name="meanwhile">Starts work on other threads that needs no window, since opening one takes long.</param>
    /// <exception cref="NoWindowException" />
    public WindowHost(string title, SKColor cloth, bool forcesOpenGl = false, Action? meanwhile = null)
    {
        SystemLibraries.LimitHeaps();
        SystemLibraries.KeepDecimalPoint();
        ListenToLog();
        LogFailedTasks();
        SkiaSetUp.Apply();
        SpareCores.Run(_fonts);
        meanwhile?.Invoke();
        _drawStage = canvas =>
        {
            canvas.Clear(cloth);
            if (Current == this) Stage.Draw(canvas);
        };
        _title = title;
        _folder = Preferences.FolderOf(title);
        _placePath = Path.Combine(_folder, "window.txt");
        SDL_SetAppMetadata(title, Device.Version, title.ToLowerInvariant());
        // The player may be asked first.
        SDL_SetHint(SDL_HINT_QUIT_ON_LAST_WINDOW_CLOSE, "0"u8);
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new NoWindowException(SystemLibraries.ReasonForNoWindow());
        SystemLibraries.IgnoreDisplayErrors();
        _place = WindowPlace.Read(_placePath);
        IsPlaceKnown = _place != null;
        _windowSurface = OpenWindow(title, forcesOpenGl);
        _restart = () => _windowSurface.Restart();
        ShowWindow();
    }

    /// <summary>Set for automated runs: no message waits for an answer, and the game does not slow down without the focus.</summary>
    public bool IsUnattended { get; init; }

    /// <summary>Never in a frame that makes up for the last one.</summary>
    internal override bool HasTimeLeft
    {
        get
        {
            var passed = Stopwatch.GetElapsedTime(_frameStart);
            return !_isHeldBack && passed < LongestSeries && passed + ExpectedPainting < LongestPaintedSeries;
        }
    }

    internal override bool IsLate
    {
        get
        {
            var passed = Stopwatch.GetElapsedTime(_frameStart);
            return passed >= LongestWork || passed >= LeastWork && passed + ExpectedPainting >= LongestPaintedWork;
        }
    }

    internal override bool IsSeen => true;

    /// <summary>
    /// Reports to a benchmark how long each frame took, from its first step until the next one could begin. One that was held back belongs to the next.
    /// </summary>
    [UnusedByGame]
    internal event Action<TimeSpan>? FrameShown;

    /// <summary>How much of the last frame went into painting and showing it.</summary>
    internal TimeSpan PaintingTime { get; private set; }

    /// <summary>
    /// How much of this frame the painting will take, as far as other work should leave time for it. Where painting alone is too slow, players would only wait
    /// longer for everything.
    /// </summary>
    TimeSpan ExpectedPainting => PaintingTime < LatestFrame ? PaintingTime : TimeSpan.Zero;

    /// <summary>Runs the game until it ends.</summary>
    public void Run(Action start)
    {
        // A second signal ends the process immediately.
        void End(PosixSignalContext signal)
        {
            signal.Cancel = !IsQuitting;
            Quit();
        }

        try
        {
            // Not while an error is shown: there are no frames then in which the game could end.
            using var terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
            using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
            using var hungUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, End);
            OpenStage(_size, DateTime.UtcNow);
            Preferences.Open(_folder);
            OpenLog();
            _fonts.GetAwaiter().GetResult();
            if (_windowSurface is ProcessorSurface) Log.Information("There is no graphics card with OpenGL; the processor paints.");
            using var speakers = new Speakers();
            Window.Paused += () => speakers.IsPaused = true;
            Window.Resumed += _ => (speakers.IsPaused, Mixer.IsSilenced) = (false, !IsFocused);
            Window.FocusChanged += static isFocused => Mixer.IsSilenced = !isFocused;
            start();
            RunFrames();
        }
        catch (Exception error)
        {
            // It would stay visible without reacting.
            SDL_HideWindow(_window);
            FatalError.Report(_title, error, IsUnattended);
        }
    }

    /// <summary>For a benchmark: passes on the window's canvas, and the call that waits until everything on it is drawn.</summary>
    [UnusedByGame]
    internal void MeasureWith(Action<SKCanvas, Action> measure) => measure(_windowSurface.Begin(_size), () =>
    {
        _windowSurface.Finish();
        _windowSurface.Surface!.Flush(submit: true, synchronous: true);
    });

    /// <summary>Saves the next frame, exactly as it is shown.</summary>
    public override string Picture(string name) => _picturePath = PathOf(name);

    public override void Dispose()
    {
        base.Dispose();
        SDL_RemoveEventWatch(&PaintWhileResizing, 0);
        _windowSurface.Dispose();
        SDL_DestroyWindow(_window);
        SDL_Quit();
        _log?.Dispose();
    }

    protected override void RunNextFrame()
    {
        ReadEvents();
        if (_isMinimised && !IsQuitting)
        {
            Pause();
            SDL_WaitEventTimeout(null, IdleWait);
            return;
        }
        double seconds = _pace.Next(isInBackground: !IsFocused);
        _frameStart = Stopwatch.GetTimestamp();
        RunFrame(seconds, DateTime.UtcNow, PaintIfDue);
        _garbage.CollectAfter(Stopwatch.GetElapsedTime(_frameStart));
        _sinceShown += Stopwatch.GetElapsedTime(_frameStart);
        if (!_isHeldBack)
        {
            FrameShown?.Invoke(_sinceShown);
            _sinceShown = TimeSpan.Zero;
        }
    }

    protected override void StoreLogLine(LogLine line)
    {
        lock (_early)
        {
            if (_log == null) _early.Add(line);
            else _log.Write(line);
        }
    }

    /// <summary>Only called once the folder is known to belong to this process, because another one may be writing its log there.</summary>
    void OpenLog()
    {
        lock (_early)
        {
            _log = LogFile.In(_folder);
            foreach (var line in _early) _log.Write(line);
        }
    }

    /// <summary>The exception of a task that nobody waits for would vanish.</summary>
    static void LogFailedTasks() =>
        TaskScheduler.UnobservedTaskException += static (_, failure) => Log.Exception(failure.Exception, "A task failed, and nobody waited for it");

    void RunFrames()
    {
        SDL_AddEventWatch(&PaintWhileResizing, 0);
        while (!IsOver) RunNextFrame();
        _place?.Write(_placePath);
    }

    void PaintIfDue()
    {
        long start = Stopwatch.GetTimestamp();
        if (Repaint.IsDue || _picturePath != null) Paint();
        PaintingTime = Stopwatch.GetElapsedTime(start);
    }

    void Paint()
    {
        Repaint.Begin();
        if (_size.IsEmpty) return;
        _windowSurface = _windowSurface.Renew();
        var passed = Stopwatch.GetElapsedTime(_frameStart);
        // A machine that can't keep that time anyway shows whole frames.
        var latest = _showingTime < LatestFrame ? LatestFrame - _showingTime : LatestFrame;
        var patience = latest - _sinceShown - passed;
        // A frame that was busy opening a screen does not also wait for its pictures. The window keeps the last one until they are there, unless the next frame
        // would come too late: on a small machine, painting it takes most of the time.
        bool mayHoldBack = _sinceShown + (passed > Pace ? passed : Pace) + _showingTime < LatestFrame;
        var canvas = _windowSurface.Begin(_size);
        try
        {
            _isHeldBack = !Artworks.DrawWhole(canvas, _drawStage, patience > TimeSpan.Zero ? patience : TimeSpan.Zero, mayHoldBack, _restart);
        }
        catch
        {
            // Pictures that this frame still has to turn would be gone in the next one.
            _windowSurface.Abandon();
            throw;
        }
        if (_isHeldBack)
        {
            _windowSurface.Abandon();
            return;
        }
        long start = Stopwatch.GetTimestamp();
        _windowSurface.Finish();
        if (_picturePath != null) SavePicture(_windowSurface.Surface!, _picturePath);
        _picturePath = null;
        _windowSurface.Show();
        _showingTime = Stopwatch.GetElapsedTime(start);
    }

    WindowSurface OpenWindow(string title, bool forcesOpenGl)
    {
        // Hidden until it is known which window is used.
        const SDL_WindowFlags flags = SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY | SDL_WindowFlags.SDL_WINDOW_HIDDEN;
        if (forcesOpenGl || SystemLibraries.MayHaveGraphicsCard())
        {
            GraphicsCardSurface.Prepare();
            CreateWindow(title, flags | SDL_WindowFlags.SDL_WINDOW_OPENGL);
            if (_window != null)
            {
                if (GraphicsCardSurface.TryCreate(_window, forcesOpenGl) is { } surface) return surface;
                SDL_DestroyWindow(_window);
            }
        }
        CreateWindow(title, flags);
        if (_window == null) throw new NoWindowException(SystemLibraries.ReasonForNoWindow());
        ProcessorSurface painted = new(_window);
        // Wayland shows even such a picture through EGL.
        if (SDL_GetWindowSurface(_window) == null) throw new NoWindowException(SystemLibraries.ReasonForNoWindow());
        return painted;
    }

    /// <summary>Painting the first picture once before the window is visible makes it appear almost together with the window.</summary>
    void ShowWindow()
    {
        _size = MeasureWindow();
        Paint();
        SDL_ShowWindow(_window);
        // A maximised or full-screen window only gets its size now, and everything is about to be painted for that size.
        if (_place is { IsMaximised: true } or { IsFullScreen: true }) SDL_SyncWindow(_window);
        _size = MeasureWindow();
        Paint();
        // Windows reports no place until the player moves the window, and one that is maximised first would be forgotten.
        RememberPlace();
    }

    void CreateWindow(string title, SDL_WindowFlags flags)
    {
        if (_place is { IsMaximised: true }) flags |= SDL_WindowFlags.SDL_WINDOW_MAXIMIZED;
        if (_place is { IsFullScreen: true }) flags |= SDL_WindowFlags.SDL_WINDOW_FULLSCREEN;
        var last = _place is { } place && MoveOntoDisplay(place, borders: default) is var moved && moved.Width == place.Width ? moved : (WindowPlace?)null;
        // Its display may be gone, or smaller than before.
        var size = last != null ? new(last.Value.Width, last.Value.Height) : FirstSize();
        _window = SDL_CreateWindow(title, size.Width, size.Height, flags);
        if (_window == null) return;
        SDL_SetWindowMinimumSize(_window, LeastWidth, LeastHeight);
        if (last != null) SDL_SetWindowPosition(_window, last.Value.X, last.Value.Y);
    }
}
