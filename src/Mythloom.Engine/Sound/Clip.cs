namespace Mythloom.Engine;

/// <summary>A playable sound. It is rendered from its text on first use, on another thread.</summary>
public sealed class Clip
{
    /// <summary>Pairs of samples per second, left and right in turn.</summary>
    internal const int Rate = 48000;

    readonly Func<short[]> _render;
    readonly Lock _gate;
    volatile short[]? _samples;
    Task? _preparing;

    /// <param name="name">Of its text.</param>
    /// <param name="seconds">Its length, known before it is rendered.</param>
    /// <param name="ducks">Whether the music gets quieter while it plays.</param>
    /// <param name="render">Any thread may call it.</param>
    /// <param name="gate">Clips that share one are rendered one after the other.</param>
    internal Clip(string name, double seconds, bool ducks, Func<short[]> render, Lock? gate = null) =>
        (Name, Seconds, Ducks, _render, _gate) = (name, seconds, ducks, render, gate ?? new());

    public string Name { get; }

    public double Seconds { get; }

    /// <summary>The music gets quieter while it plays.</summary>
    public bool Ducks { get; }

    internal short[]? Samples => _samples;

    /// <summary>Starts rendering before the first play, if there are speakers.</summary>
    public void Prepare()
    {
        if (Mixer.HasSpeakers && _samples == null && _preparing is null or { IsFaulted: true }) _preparing = Task.Run(Render);
    }

    /// <summary>Frees the memory; the next play renders the clip again.</summary>
    internal void Release() => (_samples, _preparing) = (null, null);

    internal void Render()
    {
        try
        {
            lock (_gate) _samples ??= _render();
        }
        catch (Exception error)
        {
            Log.Exception(error, "Sound " + Name);
            _samples = [];
        }
    }
}
