using Mythloom.Engine.Synth;

namespace Mythloom.Engine;

/// <summary>A playable sound. It is rendered from its text on first use, on another thread.</summary>
public sealed class Clip
{
    /// <summary>Pairs of samples per second, left and right in turn.</summary>
    internal const int Rate = 48000;

    readonly Func<PackedSound> _render;
    readonly Lock _gate, _memory = new();
    readonly bool _isLowPriority;
    volatile PackedSound? _samples;
    volatile PackedSound[] _opening = [];
    volatile bool _isWanted;

    /// <summary>False once the clip was released while it is rendered: later stretches would play in place of the first.</summary>
    bool _takesOpening;

    /// <param name="name">Of its text.</param>
    /// <param name="seconds">Its length, known before it is rendered.</param>
    /// <param name="ducks">Whether the music gets quieter while it plays.</param>
    /// <param name="render">Any thread may call it.</param>
    /// <param name="gate">Clips that share one are rendered one after the other.</param>
    /// <param name="isLowPriority">Whether rendering it lets other sounds go first.</param>
    internal Clip(string name, double seconds, bool ducks, Func<PackedSound> render, Lock? gate = null, bool isLowPriority = false)
    {
        Name = name;
        Seconds = seconds;
        Ducks = ducks;
        _render = render;
        _isLowPriority = isLowPriority;
        _gate = gate ?? new();
    }

    public string Name { get; }

    public double Seconds { get; }

    /// <summary>The music gets quieter while it plays.</summary>
    public bool Ducks { get; }

    /// <summary>Whether it can be heard. A voice that was started earlier waits. Without speakers, nothing is rendered.</summary>
    public bool IsReady => _samples != null || _opening.Length > 0 || !Mixer.HasSpeakers;

    /// <summary>The audio thread reads them, so they are only freed by <see cref="Mixer.Free"/>.</summary>
    internal PackedSound? Samples => _samples;

    /// <summary>The stretches of its first round that are played while the rest is being rendered. They lack what rings on from the end of the piece.</summary>
    internal PackedSound[] Opening => _opening;

    /// <summary>Starts rendering before the first play, if there are speakers.</summary>
    public void Prepare()
    {
        if (!Mixer.HasSpeakers || _isWanted) return;
        _isWanted = true;
        // Not a thread of the pool: pieces wait for one another, and would keep the few threads of a small machine from painting pictures.
        SpareCores.Run("Sound", RenderIfWanted, _isLowPriority);
    }

    /// <summary>Frees the memory; the next play renders the clip again.</summary>
    internal void Release()
    {
        PackedSound? samples;
        PackedSound[] opening;
        lock (_memory)
        {
            (samples, _samples, _isWanted) = (_samples, null, false);
            (opening, _opening, _takesOpening) = (_opening, [], false);
        }
        if (samples != null) Mixer.Free(samples);
        foreach (var stretch in opening) Mixer.Free(stretch);
    }

    /// <summary>Called while the clip is rendered.</summary>
    internal void AddOpening(PackedSound stretch)
    {
        lock (_memory)
        {
            if (_takesOpening) _opening = [.. _opening, stretch];
            else stretch.Dispose();
        }
    }

    internal void Render()
    {
        _isWanted = true;
        RenderIfWanted();
    }

    /// <summary>The clip may be released before its turn, and also while it is rendered.</summary>
    void RenderIfWanted()
    {
        lock (_gate)
        {
            lock (_memory)
            {
                if (!_isWanted || _samples != null) return;
                _takesOpening = true;
            }
            PackedSound samples = null!;
            // Not before it is its turn, because whoever waits must not keep a core.
            SpareCores.Work(() => samples = RenderSafely());
            lock (_memory)
            {
                if (_isWanted) _samples = samples;
                else samples.Dispose();
            }
        }
    }

    PackedSound RenderSafely()
    {
        try
        {
            return _render();
        }
        catch (Exception error)
        {
            Log.Exception(error, "Sound " + Name);
            return new(0);
        }
    }
}
