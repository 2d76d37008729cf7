using Mythloom.Engine.Synth;

namespace Mythloom.Engine;

/// <summary>One playback of a clip. The main thread controls it while the audio thread reads it.</summary>
sealed class Voice(SoundSource source, Clip clip, bool isHeard, double from)
{
    /// <summary>The block of the clip that is being played, and the pair that follows it.</summary>
    readonly short[] _near = new short[2 * (PackedSound.Block + 1)];
    int _block = -1;
    double _position = from * Clip.Rate;

    /// <summary>Negative until it is known. A start within the clip would click without a short fade.</summary>
    float _gain = from > 0 ? 0 : -1;
    float _volume = source.Loudness, _pitch = source.Pitch, _pan = source.Pan;
    volatile bool _isPaused, _isEnding;
    bool _hasLooped;

    public SoundSource Source { get; } = source;

    public Clip Clip { get; } = clip;

    public SoundGroup Group { get; } = source.Group;

    /// <summary>False for a sound that is repeated too soon: it plays silently.</summary>
    public bool IsHeard { get; } = isHeard;

    public double StartedAt { get; } = Clock.RealTime;

    public bool IsPaused { get => _isPaused; set => _isPaused = value; }

    public double Seconds => _position / Clip.Rate;

    /// <summary>The clip has ended.</summary>
    public bool IsOver { get; private set; }

    double Length => Clip.Samples is { } samples ? samples.Length : Clip.Seconds * Clip.Rate;

    public void Follow(SoundSource source)
    {
        _volume = source.Loudness;
        _pitch = source.Pitch;
        _pan = source.Pan;
    }

    /// <summary>Fades out quickly, since an abrupt end would click.</summary>
    public void End() => _isEnding = true;

    /// <summary>Advances without output, for hosts without speakers.</summary>
    public void Skip(double seconds)
    {
        if (_isEnding) IsOver = true;
        if (IsOver || _isPaused) return;
        _position += seconds * Clip.Rate * _pitch;
        Wrap();
    }

    /// <summary>Adds its samples to the buffer. The gain changes gradually to its new value.</summary>
    public void AddTo(Span<float> pairs, float groupGain)
    {
        // Not rendered yet: the clip will start from its beginning instead of somewhere in the middle.
        if (!Clip.IsReady) return;
        float target = _isEnding || _isPaused || !IsHeard ? 0 : _volume * groupGain / 32768;
        float gain = _gain < 0 ? target : _gain;
        if (gain == 0 && target == 0 && _isPaused)
        {
            IsOver |= _isEnding;
            return;
        }
        int length = (int)Length;
        float step = (target - gain) / (pairs.Length / 2), left = 1 - _pan, right = 1 + _pan;
        for (int i = 0; i < pairs.Length && !IsOver; i += 2, gain += step)
        {
            int at = (int)_position;
            if (at < length)
            {
                if (at / PackedSound.Block != _block && !TryRead(at / PackedSound.Block))
                {
                    target = 0;
                    break;
                }
                float between = (float)(_position - at);
                var near = _near.AsSpan(at % PackedSound.Block * 2, 4);
                pairs[i] += gain * left * (near[0] + (near[2] - near[0]) * between);
                pairs[i + 1] += gain * right * (near[1] + (near[3] - near[1]) * between);
            }
            _position += _pitch;
            Wrap();
        }
        _gain = target;
        IsOver |= _isEnding;
    }

    /// <summary>False if this part is not rendered yet.</summary>
    bool TryRead(int block)
    {
        var (opening, stretch) = (Clip.Opening, block / Opening.StretchBlocks);
        if (!_hasLooped && stretch < opening.Length) opening[stretch].Read(block % Opening.StretchBlocks, _near);
        else if (Clip.Samples is { } samples) samples.Read(block, _near);
        else return false;
        _block = block;
        return true;
    }

    void Wrap()
    {
        double length = Length;
        if (_position < length) return;
        if (Source.Loop && length > 0) (_position, _hasLooped) = (_position % length, true);
        else IsOver = true;
    }
}
