namespace Mythloom.Tests.Sound;

/// <summary>A sound that is being rendered until <see cref="Finish"/>, in a game with speakers.</summary>
public sealed class SlowSound : IDisposable
{
    readonly ManualResetEventSlim _rendered = new();

    public SlowSound()
    {
        Mixer.HasSpeakers = true;
        Clip = new("slow", seconds: 10, ducks: false, () =>
        {
            _rendered.Wait();
            return new(10 * Clip.Rate * 2);
        });
    }

    public Clip Clip { get; }

    public void Finish()
    {
        _rendered.Set();
        Clip.Render();
    }

    public void Dispose()
    {
        _rendered.Set();
        Mixer.HasSpeakers = false;
    }
}
