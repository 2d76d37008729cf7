using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>
/// Runs the frames of the stage. All hosts pause, resume and end in the same way; they differ in the sources of time and input and in the target of the
/// pictures. The members that are not overridden use a simulated window.
/// </summary>
public partial class Host : IDisposable
{
    /// <summary>A longer gap between two frames means that the system was asleep.</summary>
    static readonly TimeSpan LongestGap = TimeSpan.FromSeconds(2);

    /// <summary>Seconds for anything that must be finished before the game ends.</summary>
    const double LongestShutdown = 10;

    /// <summary>Five times as fast as the default, with a quarter more bytes.</summary>
    static readonly SKPngEncoderOptions QuickPng = new(SKPngEncoderFilterFlags.Sub, zLibLevel: 1);

    readonly Action<LogLine>? _formerSink = Log.Sink;
    DateTime? _lastFrame;
    DateTime? _pausedAt;
    Task? _shutdown;
    double _shutdownSeconds;

    protected Host() { }

    /// <summary>True once the game has ended, after which there are no frames.</summary>
    public bool IsOver { get; private set; }

    /// <summary>Whether an error was logged since the start.</summary>
    public bool HadErrors { get; private set; }

    /// <summary>The folder in which <see cref="Picture"/> saves.</summary>
    public static string PictureFolder { get; set; } = Path.Combine(AppContext.BaseDirectory, "screenshots");

    public bool IsPaused => _pausedAt != null;

    /// <summary>Whether the game is ending. This takes frames, even if the window is minimised.</summary>
    protected bool IsQuitting { get; private set; }

    internal static Host Current { get; private set; } = new();

    internal virtual bool HasGraphicsCard => false;

    /// <summary>See <see cref="Stage.HasTimeLeft"/>.</summary>
    internal virtual bool HasTimeLeft => false;

    /// <summary>See <see cref="Stage.IsLate"/>.</summary>
    internal virtual bool IsLate => false;

    /// <summary>See <see cref="Stage.IsSeen"/>.</summary>
    internal virtual bool IsSeen => IsLate;

    internal virtual bool IsFullScreen { get; set; }

    /// <summary>See <see cref="Window.IsPlaceKnown"/>.</summary>
    internal virtual bool IsPlaceKnown => true;

    internal virtual IReadOnlyList<SKSizeI> Sizes => [new(1920, 1080), new(1280, 720)];

    internal virtual string CultureName => "en-US";

    internal virtual string Clipboard { get; set; } = "";

    /// <summary>Saves what the player sees as a PNG. Returns its path.</summary>
    /// <param name="name">Without extension; it can contain a folder.</param>
    public virtual string Picture(string name)
    {
        using var surface = SKSurface.Create(new SKImageInfo((int)Stage.PixelSize.X, (int)Stage.PixelSize.Y));
        surface.Canvas.Clear(SKColors.Black);
        Stage.Draw(surface.Canvas);
        string path = PathOf(name);
        SavePicture(surface, path);
        return path;
    }

    public virtual void Dispose()
    {
        Stage.Close();
        Window.Close();
        Preferences.Close();
        Log.Sink = _formerSink;
        Current = new();
    }

    internal virtual void Resize(SKSizeI size) => Stage.Resize(new(size.Width, size.Height));

    internal virtual void SetCursor(SKImage picture) { }

    internal virtual void OpenLink(string address) { }

    internal virtual void ReleaseMemory() { }

    internal void Quit() => IsQuitting = true;

    /// <summary>Called when the player closes the window, which may be behind others or minimised. If it stays open, the player has to see why.</summary>
    protected void Close()
    {
        if (Window.RaiseClosing()) Quit();
        else ComeToFront();
    }

    protected virtual void ComeToFront() { }

    /// <summary>Stores a line of the log. Can be called on any thread, but never concurrently.</summary>
    protected virtual void StoreLogLine(LogLine line) { }

    /// <summary>Called when the stage opens, or earlier if something is logged before.</summary>
    protected void ListenToLog() => Log.Sink = line =>
    {
        HadErrors |= line.Level >= LogLevel.Error;
        StoreLogLine(line);
    };

    protected void OpenStage(SKSizeI size, DateTime utcNow)
    {
        Current = this;
        ListenToLog();
        Stage.Open(new(size.Width, size.Height), utcNow);
        Window.Open();
    }

    protected internal bool IsFocused { get; private set; } = true;

    protected void RunFrame(double seconds, DateTime utcNow, Action? draw = null)
    {
        if (IsOver) return;
        if (utcNow - _lastFrame > LongestGap) Pause();
        if (IsPaused) GoOn(utcNow);
        _lastFrame = utcNow;

        if (IsQuitting) _shutdown ??= Window.RaiseQuitting();
        Stage.RunFrame(seconds, utcNow, draw);
        if (_shutdown != null) End(_shutdown, seconds);
    }

    /// <summary>Pauses until the next frame, whenever that is.</summary>
    protected void Pause()
    {
        if (IsPaused) return;
        _pausedAt = Clock.UtcNow;
        Window.RaisePaused();
        Preferences.Flush();
    }

    protected internal void SetFocus(bool isFocused)
    {
        if (IsFocused == isFocused) return;
        IsFocused = isFocused;
        if (!isFocused) Pointer.Cancel();
        Window.RaiseFocusChanged(isFocused);
    }

    protected static string PathOf(string picture) => Path.GetFullPath(Path.Combine(PictureFolder, picture.EndsWith(".png") ? picture : picture + ".png"));

    protected static void SavePicture(SKSurface surface, string path)
    {
        // Several threads paint the parts of a picture past its surface, which would therefore return its former picture. A graphics card has no such pixels.
        using var pixels = surface.PeekPixels();
        using var image = pixels == null ? surface.Snapshot() : SKImage.FromPixels(pixels);
        SavePicture(image, path);
    }

    protected static void SavePicture(SKImage image, string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        // The surface can be on a graphics card.
        using var raster = image.ToRasterImage(ensurePixelData: true);
        using var pixels = raster.PeekPixels();
        using var data = pixels.Encode(QuickPng)!;
        using var file = File.Create(path);
        data.SaveTo(file);
    }

    void GoOn(DateTime utcNow)
    {
        Clock.SetDate(utcNow);
        double away = Math.Max(0, (Clock.UtcNow - _pausedAt!.Value).TotalSeconds);
        _pausedAt = null;
        Window.RaiseResumed(away);
    }

    void End(Task shutdown, double seconds)
    {
        _shutdownSeconds += seconds;
        if (!shutdown.IsCompleted && _shutdownSeconds < LongestShutdown) return;
        if (shutdown.Exception is { } error) Log.Exception(error, "Before the end");
        if (!shutdown.IsCompleted) Log.Error("The game ended although not everybody was ready.");
        Preferences.Flush();
        IsOver = true;
    }
}
