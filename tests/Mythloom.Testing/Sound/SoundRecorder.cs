namespace Mythloom.Tests.Sound;

/// <summary>
/// Records what the speakers of a game without a window would play. Created before the game, or music that plays already would be missing. Each sound is
/// rendered at once, so the result doesn't depend on the machine's speed.
/// </summary>
public sealed class SoundRecorder : IDisposable
{
    public const int Rate = Clip.Rate;

    readonly List<float> _pairs = [];
    readonly List<HeardSound> _started = [];
    Headless? _game;

    public SoundRecorder()
    {
        Mixer.HasSpeakers = true;
        Mixer.Started += Note;
    }

    /// <summary>Left and right samples in turn.</summary>
    public IReadOnlyList<float> Pairs => _pairs;

    /// <summary>All sounds that could be heard, with the seconds since the beginning of the recording.</summary>
    public IReadOnlyList<HeardSound> Started => _started;

    public double Seconds => _pairs.Count / 2.0 / Rate;

    public void Listen(Headless game)
    {
        _game = game;
        game.Drawing += Record;
    }

    public void Dispose()
    {
        _game?.Drawing -= Record;
        Mixer.Started -= Note;
        Mixer.HasSpeakers = false;
    }

    void Note(SoundSource source, Clip clip, double from)
    {
        clip.Render();
        if (_game != null) _started.Add(new(Seconds, clip.Name, source.Group, source.Pitch, from));
    }

    void Record()
    {
        var pairs = new float[(int)Math.Round(Clock.RealDelta * Rate) * 2];
        Mixer.Fill(pairs);
        _pairs.AddRange(pairs);
    }
}
