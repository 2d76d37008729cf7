using System.Numerics;

namespace Mythloom.Engine.Synth;

/// <summary>Hands over the first seconds of a piece while the rest is still being rendered, in stretches that can be played at once.</summary>
/// <param name="gain">That of the finished piece.</param>
/// <param name="finished">Called with one stretch after the other.</param>
sealed class Opening(float gain, Action<PackedSound> finished) : IDisposable
{
    /// <summary>The blocks of a stretch, which lasts two seconds. By then, the next one is there.</summary>
    public const int StretchBlocks = 2 * Clip.Rate / PackedSound.Block;

    /// <summary>Half a minute, in which even a slow machine renders the whole piece.</summary>
    const int Stretches = 15;

    readonly Vector2[] _block = new Vector2[PackedSound.Block];
    PackedSound? _stretch;
    int _added, _finished;

    public float Gain => gain;

    public void Add(Vector2 sound)
    {
        if (_finished == Stretches) return;
        _block[_added++] = sound;
        if (_added < _block.Length) return;
        _added = 0;
        _stretch ??= new(StretchBlocks * PackedSound.Block);
        _stretch.Add(_block, gain);
        if (_stretch.Blocks < StretchBlocks) return;
        finished(_stretch);
        (_stretch, _finished) = (null, _finished + 1);
    }

    /// <summary>Frees the stretch that a short or failed piece has left unfinished.</summary>
    public void Dispose() => _stretch?.Dispose();
}
