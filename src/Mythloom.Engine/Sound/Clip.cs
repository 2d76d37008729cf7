namespace Mythloom.Engine;

/// <summary>A sound that can be played. It is rendered from its text when first needed, beside the main thread.</summary>
public sealed class Clip
{
    /// <summary>Pairs of samples a second, left and right in turn.</summary>
    internal const int Rate = 48000;

    // A piece of music takes 100 MB while it is rendered.
    static readonly Lock OneAtATime = new();

    readonly Func<short[]> _render;
    volatile short[]? _samples;
    Task? _preparing;

    internal Clip(string name, double seconds, bool ducks, Func<short[]> render) => (Name, Seconds, Ducks, _render) = (name, seconds, ducks, render);

    public string Name { get; }

    public double Seconds { get; }

    /// <summary>The music sinks beneath it.</summary>
    public bool Ducks { get; }

    internal short[]? Samples => _samples;

    /// <summary>Starts rendering ahead of the first play.</summary>
    public void Prepare()
    {
        if (_samples == null && _preparing is null or { IsFaulted: true }) _preparing = Task.Run(Render);
    }

    /// <summary>Gives the memory back; playing it again renders it again.</summary>
    internal void Release() => (_samples, _preparing) = (null, null);

    internal void Render()
    {
        try
        {
            lock (OneAtATime) _samples ??= _render();
        }
        catch (Exception error)
        {
            Log.Exception(error, "Sound " + Name);
            _samples = [];
        }
    }
}
