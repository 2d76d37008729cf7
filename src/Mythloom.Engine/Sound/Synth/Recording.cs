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

    /// <summary>The note that is being played.</summary>
    readonly SampleBuffer<float> _note = new((int)(seconds * Rate));
    readonly Voices _voices = new(seed);
    SampleBuffer<float>? _room, _echo, _wide;
    Hall? _hall;
    Echo? _echoes;
    Chorus? _chorus;

    /// <summary>The effects are applied to so many samples.</summary>
    int _settled;

    public float Chance() => _voices.Chance();

    public void Play(Timbre timbre, in Note note)
    {
        SpareCores.StandBack();
        float lasts = timbre["ring"] > 0 ? timbre["ring"] : note.Seconds + timbre["release", .03f];
        int start = (int)(Math.Max(0, note.At) * Rate);
        int length = Math.Min((int)(lasts * Rate), _sound.Length - start);
        var sound = _note.Span[..length];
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

    /// <summary>Hands over what comes before this time, where no further note will begin. It leaves the memory.</summary>
    public void Settle(double time, LoopedSound to)
    {
        // The reverb changes two samples at a time.
        int end = Math.Min((int)(time * Rate) / 2 * 2, _sound.Length);
        if (_settled >= end) return;
        while (_settled < end)
        {
            int from = _settled;
            AddEffects(Math.Min(end, from + Stretch));
            to.Add(_sound.Span[from.._settled]);
            _sound.Forget(_settled);
        }
        int past = _settled - Chorus.Memory;
        _wide?.Forget(past);
        _echo?.Forget(past);
        _room?.Forget(past);
    }

    /// <summary>Applies the effects and sets the level of a cue.</summary>
    public PackedSound Finish(float level)
    {
        AddEffects(_sound.Length);
        var deep = new Filter(30);
        foreach (ref var sound in _sound.Span) sound = deep.Pass(sound).High;
        Loudness loudness = new();
        loudness.Add(_sound.Span);
        float gain = Gain(level - loudness.Of(4));
        int length = _sound.Length;
        while (length > 0 && _sound.Span[length - 1].Length() * gain <= .0005f) length--;
        PackedSound finished = new(length);
        for (int start = 0; start < length; start += PackedSound.Block) finished.Add(_sound.Span[start..Math.Min(length, start + PackedSound.Block)], gain);
        return finished;
    }

    public void Dispose()
    {
        _sound.Dispose();
        _note.Dispose();
        _room?.Dispose();
        _echo?.Dispose();
        _wide?.Dispose();
    }

    void AddEffects(int end)
    {
        while (_settled < end)
        {
            int from = _settled;
            _settled = Math.Min(end, _settled + Stretch);
            SpareCores.StandBack();
            if (_wide != null) (_chorus ??= new(from)).Add(_wide.Span, _sound.Span, _settled);
            if (_echo != null) (_echoes ??= new(from, echo.Seconds, echo.Again)).Add(_echo.Span, _sound.Span, _settled);
            if (_room != null) (_hall ??= new(from, room.Seconds, room.Darkness)).Add(_room.Span, _sound.Span, _settled);
        }
    }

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
