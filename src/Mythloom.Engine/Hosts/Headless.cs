namespace Mythloom.Engine;

/// <summary>
/// Runs the game without a window, with a simulated clock: every step is a frame of 1/60 s, however long it takes. Nothing is drawn until a
/// picture is requested. Pointer and keys are processed like the player's own. Used by tests and benchmarks:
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

    /// <param name="seed">The seed of all random sources, so that a failure can be reproduced.</param>
    /// <param name="utcNow">The date at which the game starts; by default noon of a Monday.</param>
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
    /// The date that the game sees from the next frame on. It advances with the frames and can be changed; a jump forward is a pause to the game, as if the
    /// machine had slept.
    /// </summary>
    public DateTime UtcNow { get; set; }

    /// <summary>Called in each frame at the point where a window would be painted.</summary>
    internal Action? Drawing { get; set; }

    /// <summary>Pretends that the frames are late, as those of a window can be.</summary>
    internal bool PretendsToBeLate { get; set; }

    internal override bool IsLate => PretendsToBeLate;

    /// <summary>What was logged since the start.</summary>
    public IReadOnlyList<LogLine> Lines => _lines;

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

    protected override void StoreLogLine(LogLine line) => _lines.Add(line);
}
