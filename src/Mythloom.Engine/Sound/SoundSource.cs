namespace Mythloom.Engine;

/// <summary>
/// Plays one clip at a time. The end is that of the clip, whatever game time does, and is reported on the main thread. A source that was stopped or restarted
/// does not report the end of the previous clip.
/// </summary>
public sealed class SoundSource
{
    Voice? _voice;
    float _volume = 1, _pitch = 1, _pan;
    bool _muted;

    [UnusedByGame]
    public event Action<SoundSource>? Finished;

    public SoundGroup Group { get; set; }

    public Clip? Clip { get; set; }

    public bool Loop { get; set; }

    public float Volume
    {
        get => _volume;
        set
        {
            _volume = value;
            Refresh();
        }
    }

    /// <summary>Playback speed, which also changes the pitch.</summary>
    public float Pitch
    {
        get => _pitch;
        set
        {
            _pitch = value;
            Refresh();
        }
    }

    /// <summary>From -1 (left) to 1 (right). The other side stays audible until the end, and the whole keeps its loudness.</summary>
    public float Pan
    {
        get => _pan;
        set
        {
            _pan = value;
            Refresh();
        }
    }

    public bool Muted
    {
        get => _muted;
        set
        {
            _muted = value;
            Refresh();
        }
    }

    /// <summary>Started and neither ended, paused nor stopped.</summary>
    public bool IsPlaying => _voice is { IsPaused: false };

    /// <summary>Playback position in seconds.</summary>
    [UnusedByGame]
    public double Time => _voice?.Seconds ?? 0;

    internal float Loudness => _muted ? 0 : _volume;

    /// <param name="from">Where in the clip it starts, in seconds.</param>
    public void Play(double from = 0)
    {
        Stop();
        if (Clip == null) return;
        _voice = Mixer.Start(this, Clip, from);
    }

    public void Pause() => _voice?.IsPaused = true;

    public void Resume() => _voice?.IsPaused = false;

    public void Stop()
    {
        _voice?.End();
        _voice = null;
    }

    /// <summary>The voice reached the end of the clip.</summary>
    internal void Finish(Voice voice)
    {
        if (voice != _voice) return;
        _voice = null;
        Finished?.Invoke(this);
    }

    void Refresh() => _voice?.Follow(this);
}
