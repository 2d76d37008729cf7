using System.Numerics;

namespace Mythloom.Engine.Synth;

/// <summary>Collects the notes: the dry sound, and the input of each effect.</summary>
/// <param name="seconds">Its length, with what rings on.</param>
/// <param name="seed">Of its small irregularities.</param>
/// <param name="room">The reverb.</param>
/// <param name="echo">The delay of the echoes, and how much of each is left in the next.</param>
sealed class Recording(double seconds, uint seed, (float Seconds, float Darkness) room, (float Seconds, float Again) echo) : IDisposable
{
    const int Rate = Clip.Rate;

    /// <summary>The effects of so many samples take about a millisecond.</summary>
    const int Stretch = Rate / 4;

    readonly SampleBuffer<Vector2> _sound = new((int)(seconds * Rate));
    readonly Voices _voices = new(seed);
    SampleBuffer<float>? _room, _echo, _wide;
    Hall? _hall;
    Echo? _echoes;
    Chorus? _chorus;
    float[] _note = [];

    /// <summary>The effects are applied to so many samples.</summary>
    int _settled;

    public float Chance() => _voices.Chance();

    public void Play(Timbre timbre, in Note note)
    {
        SpareCores.StandBack();
        float lasts = timbre["ring"] > 0 ? timbre["ring"] : note.Seconds + timbre["release", .03f];
        int start = (int)(Math.Max(0, note.At) * Rate);
        int length = Math.Min((int)(lasts * Rate), _sound.Length - start);
        if (_note.Length < length) _note = new float[length * 2];
        var sound = _note.AsSpan(0, length);
        _voices.Fill(sound, timbre, note);
        Shape(sound, timbre);

        float loud = .16f * Gain(timbre["level"]) * note.Strength;
        var (right, left) = MathF.SinCos((timbre["pan"] + 1) * MathF.PI / 4);
        var sides = new Vector2(left, right) * loud * 1.4f;
        var dry = _sound.Span.Slice(start, length);
        for (int i = 0; i < length; i++) dry[i] += sound[i] * sides;
        Send(ref _room, timbre["room"] * loud, sound, start);
        Send(ref _echo, timbre["echo"] * loud, sound, start);
        Send(ref _wide, timbre["wide"] * loud, sound, start);
    }

    /// <summary>
    /// Applies the effects to what comes before this time, where no further note will begin. Their input is no longer needed, and leaves the memory.
    /// </summary>
    public void Settle(double time) => AddEffects(Math.Max(0, (int)(time * Rate)));

    /// <summary>Applies the effects and sets the level of a cue.</summary>
    public SampleBuffer<short> Finish(float level)
    {
        AddEffects(_sound.Length);
        var deep = new Filter(30);
        foreach (ref var sound in _sound.Span) sound = deep.Pass(sound).High;
        float gain = Gain(level - Loudness.Of(_sound.Span, 4));
        int length = _sound.Length;
        while (length > 0 && _sound.Span[length - 1].Length() * gain <= .0005f) length--;
        return Samples(length, gain);
    }

    /// <summary>The same for music that loops: what rings on after its end is laid over its beginning.</summary>
    public SampleBuffer<short> FinishLoop(float level, double loopSeconds)
    {
        AddEffects(_sound.Length);
        int length = (int)(loopSeconds * Rate);
        // Music is 4 dB quieter around 2 kHz, where the cues are.
        Filter deep = new(30), middle = new(2000, 1.3f);
        var all = _sound.Span;
        for (int i = 0; i < all.Length; i++)
        {
            var sound = deep.Pass(all[i]).High;
            all[i] = sound - .37f * middle.Pass(sound).Band;
            if (i >= length) all[i - length] += all[i];
        }
        return Samples(length, Gain(level - Loudness.Of(all[..length], 0)));
    }

    public void Dispose()
    {
        _sound.Dispose();
        _room?.Dispose();
        _echo?.Dispose();
        _wide?.Dispose();
    }

    void AddEffects(int end)
    {
        while (_settled < end)
        {
            _settled = Math.Min(end, _settled + Stretch);
            SpareCores.StandBack();
            if (_wide != null) (_chorus ??= new()).Add(_wide.Span, _sound.Span, _settled);
            if (_echo != null) (_echoes ??= new(echo.Seconds, echo.Again)).Add(_echo.Span, _sound.Span, _settled);
            if (_room != null) (_hall ??= new(room.Seconds, room.Darkness)).Add(_room.Span, _sound.Span, _settled);
        }
        int past = end - Chorus.Memory;
        _wide?.Forget(past);
        _echo?.Forget(past);
        _room?.Forget(past);
    }

    SampleBuffer<short> Samples(int length, float gain)
    {
        SampleBuffer<short> finished = new(length * 2);
        var samples = finished.Span;
        var sound = _sound.Span;
        for (int i = 0; i < length; i++)
        {
            (samples[2 * i], samples[2 * i + 1]) = (Sample(sound[i].X * gain), Sample(sound[i].Y * gain));
            if (i % Rate == 0) _sound.Forget(i);
        }
        return finished;
    }

    static short Sample(float sound) => (short)(32767 * Mixer.Limit(sound));

    void Send(ref SampleBuffer<float>? bus, float gain, Span<float> sound, int start)
    {
        if (gain == 0) return;
        var to = (bus ??= new(_sound.Length)).Span.Slice(start, sound.Length);
        for (int i = 0; i < to.Length; i++) to[i] += sound[i] * gain;
    }

    /// <summary>Applies attack and release, then the timbre's own filter.</summary>
    static void Shape(Span<float> sound, Timbre timbre)
    {
        int attack = Math.Min((int)(timbre["attack", .001f] * Rate), sound.Length / 2);
        int release = Math.Min((int)(timbre["release", .03f] * Rate), sound.Length - attack);
        for (int i = 0; i < attack; i++) sound[i] *= Smooth((float)i / attack);
        for (int i = 0; i < release; i++) sound[^(i + 1)] *= Smooth((float)i / release);
        if (timbre["low"] == 0) return;
        var low = new Filter(timbre["low"]);
        foreach (ref float one in sound) one = low.Pass(one).Low;
    }

    static float Smooth(float part) => part * part * (3 - 2 * part);

    static float Gain(float decibels) => MathF.Pow(10, decibels / 20);
}
