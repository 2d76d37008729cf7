using Mythloom.Engine.Synth;

namespace Mythloom.Engine;

/// <summary>Mixes all sources. The speakers request samples on their own thread; without speakers, the frames advance the sounds.</summary>
public static class Mixer
{
    const int MostEffects = 12, MostOfOneName = 3;

    /// <summary>The lowest volume in decibels.</summary>
    const float Silence = -80;

    /// <summary>The same sound again within this many seconds is muted.</summary>
    const double Echo = .04;

    /// <summary>Volume of the music while a sound ducks it, and the seconds to lower and to restore it.</summary>
    const float Ducked = .5f, DuckSeconds = .08f, ReturnSeconds = .8f;

    /// <summary>Factor of the whole mix, at which a fight at full volume is as loud as in other games.</summary>
    internal const float Boost = 1.65f;

    /// <summary>Seconds in which everything fades when <see cref="IsSilenced"/> changes.</summary>
    internal const float SilenceSeconds = .2f;

    static readonly Lock Gate = new();
    static readonly List<Voice> Voices = [];
    static readonly List<Voice> Ended = [];
    static readonly float[] Decibels = new float[2];
    static float _duck = 1, _presence = 1;
    static volatile bool _isSilenced;

    public static float MasterDecibels { get; set; }

    internal static bool HasSpeakers { get; set; }

    /// <summary>Set while the player looks at another window. The music waits, and the effects run on unheard.</summary>
    internal static bool IsSilenced { get => _isSilenced; set => _isSilenced = value; }

    /// <summary>Reports each sound that starts and can be heard, and from which second on, to tests and benchmarks.</summary>
    [UnusedByGame]
    internal static event Action<SoundSource, Clip, double>? Started;

    /// <summary>Converts a slider's value from 0 to 1 to decibels.</summary>
    public static float ToDecibels(float slider) => slider <= 0 ? Silence : MathF.Max(Silence, 20 * MathF.Log10(slider));

    public static void SetDecibels(SoundGroup group, float decibels) => Decibels[(int)group] = decibels;

    [UnusedByGame]
    public static float GetDecibels(SoundGroup group) => Decibels[(int)group];

    /// <summary>Keeps peaks below full scale and leaves quieter sound almost unchanged.</summary>
    internal static float Limit(float sound)
    {
        const float Calm = .55f, Rest = .32f;
        float over = (Math.Abs(sound) - Calm) / Rest;
        return over > 0 ? MathF.CopySign(Calm + Rest * MathF.Tanh(over), sound) : sound;
    }

    internal static Voice Start(SoundSource source, Clip clip, double from)
    {
        clip.Prepare();
        Voice voice;
        lock (Gate)
        {
            voice = new(source, clip, source.Group == SoundGroup.Music || HasRoomFor(clip), from);
            Voices.Add(voice);
        }
        if (voice.IsHeard) Started?.Invoke(source, clip, from);
        return voice;
    }

    /// <summary>Whether a voice plays the clip or is paused within it.</summary>
    internal static bool Holds(Clip clip)
    {
        lock (Gate) return Voices.Exists(voice => voice.Clip == clip && !voice.IsOver);
    }

    /// <summary>Frees samples that no clip holds any more, once no voice reads them.</summary>
    internal static void Free(PackedSound samples)
    {
        lock (Gate) samples.Dispose();
    }

    /// <summary>Runs once a frame, on the main thread.</summary>
    internal static void RunFrame()
    {
        lock (Gate)
        {
            for (int i = 0; i < Voices.Count; i++)
            {
                if (!HasSpeakers) Voices[i].Skip(Clock.RealDelta);
                if (Voices[i].IsOver) Ended.Add(Voices[i]);
            }
            if (Ended.Count > 0) Voices.RemoveAll(static voice => voice.IsOver);
        }
        if (Ended.Count == 0) return;
        // Outside the lock, because a listener may start the next sound.
        for (int i = 0; i < Ended.Count; i++) Ended[i].Source.Finish(Ended[i]);
        if (Ended.Exists(static voice => voice.Group == SoundGroup.Music)) Sounds.ReleaseOldPieces();
        Ended.Clear();
    }

    /// <summary>Fills the buffer with pairs of samples.</summary>
    internal static void Fill(Span<float> pairs)
    {
        pairs.Clear();
        float seconds = (float)pairs.Length / 2 / Clip.Rate;
        if (_isSilenced && _presence == 0)
        {
            lock (Gate)
                foreach (var voice in Voices)
                    if (voice.Group == SoundGroup.Effects)
                        voice.Skip(seconds);
            return;
        }
        lock (Gate)
        {
            float music = Gain(SoundGroup.Music) * Duck(seconds), effects = Gain(SoundGroup.Effects);
            foreach (var voice in Voices)
                if (!voice.IsOver)
                    voice.AddTo(pairs, voice.Group == SoundGroup.Music ? music : effects);
        }
        float step = (_isSilenced ? -1 : 1) / (SilenceSeconds * Clip.Rate);
        for (int i = 0; i < pairs.Length; i += 2)
        {
            _presence = Math.Clamp(_presence + step, 0, 1);
            float gain = Boost * _presence;
            (pairs[i], pairs[i + 1]) = (Limit(pairs[i] * gain), Limit(pairs[i + 1] * gain));
        }
    }

    internal static void Clear()
    {
        lock (Gate) Voices.Clear();
        (MasterDecibels, Decibels[0], Decibels[1], _duck, _presence, _isSilenced) = (0, 0, 0, 1, 1, false);
    }

    static float Gain(SoundGroup group)
    {
        float decibels = MasterDecibels + Decibels[(int)group];
        return decibels <= Silence ? 0 : MathF.Pow(10, decibels / 20);
    }

    static float Duck(float seconds)
    {
        bool ducks = Voices.Exists(static voice => voice is { Clip.Ducks: true, IsHeard: true, IsOver: false });
        return _duck = ducks
            ? MathF.Max(Ducked, _duck - seconds * (1 - Ducked) / DuckSeconds)
            : MathF.Min(1, _duck + seconds * (1 - Ducked) / ReturnSeconds);
    }

    static bool HasRoomFor(Clip clip)
    {
        int all = 0, same = 0;
        foreach (var voice in Voices)
        {
            if (voice.Group == SoundGroup.Music || voice.IsOver || !voice.IsHeard) continue;
            all++;
            if (voice.Clip.Name != clip.Name) continue;
            same++;
            if (Clock.RealTime - voice.StartedAt < Echo) return false;
        }
        return all < MostEffects && same < MostOfOneName;
    }
}
