namespace Mythloom.Engine;

/// <summary>
/// Plays the game without a window, on a clock of its own: every step is a frame of 1/60 s, however long it takes. Nothing is drawn
/// until a picture is asked for. Pointer and keys take the same road as the player's own. Used by tests and benchmarks:
/// <code>
/// using var game = new Headless(seed: 7);
/// var title = Layers.Canvas().Add(new TitleScreen());
/// game.Run(seconds: 1.5);
/// game.Tap(title.Start);
/// game.Picture("after the first tap");
/// </code>
/// </summary>
public sealed partial class Headless : Host
{
    readonly List<LogLine> _lines = [];

    /// <param name="seed">Starts all random sources, so that a failure repeats.</param>
    /// <param name="utcNow">The date at which the game starts; noon of a Monday if none is given.</param>
    /// <param name="width">Of the imagined window, in pixels.</param>
    /// <param name="height">Of the imagined window, in pixels.</param>
    public Headless(int seed = 1, DateTime? utcNow = null, int width = 1920, int height = 1080)
    {
        UtcNow = utcNow ?? new(2026, 1, 5, 12, 0, 0, DateTimeKind.Utc);
        Chance.Restart(seed);
        Artworks.OnDemand = true;
        OpenStage(new(width, height), UtcNow);
    }

    /// <summary>
    /// The date that the game sees from the next frame on. It runs with the frames and can be moved; a jump forward is a pause to the
    /// game, as if the machine had slept.
    /// </summary>
    public DateTime UtcNow { get; set; }

    /// <summary>Runs in each frame when a window would be painted.</summary>
    internal Action? Drawing { get; set; }

    /// <summary>What was logged since the start.</summary>
    public IReadOnlyList<LogLine> Lines => _lines;

    /// <summary>Saves what a node looks like alone.</summary>
    public string Picture(string name, Node node)
    {
        using var image = node.TakePicture();
        string path = PathOf(name);
        SavePicture(image, path);
        return path;
    }

    public override void Dispose()
    {
        base.Dispose();
        Artworks.OnDemand = false;
    }

    protected override void RunNextFrame()
    {
        Jobs.Finish();
        Preferences.Finish();
        UtcNow += TimeSpan.FromSeconds(StepSeconds);
        if (!_isMinimised || IsQuitting) RunFrame(StepSeconds, UtcNow, Drawing);
    }

    protected override void Keep(LogLine line) => _lines.Add(line);
}
