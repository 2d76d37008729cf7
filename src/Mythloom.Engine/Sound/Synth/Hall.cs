using System.Numerics;
using System.Runtime.Intrinsics;

namespace Mythloom.Engine.Synth;

/// <summary>
/// The reverb of a hall: blurred sound in eight delay lines that feed one another. Their lengths drift, because constant ones would ring like a pipe. Half the
/// sample rate is enough.
/// </summary>
/// <param name="start">Where the first sound begins.</param>
/// <param name="seconds">The time in which it fades by 60 dB.</param>
/// <param name="darkness">How much more of the high tones each reflection loses.</param>
sealed class Hall(int start, float seconds, float darkness)
{
    const int Lines = 8, LineMask = 2047, Blurs = 4, BlurMask = 511, Rate = Clip.Rate / 2;
    const float BlurShare = .62f;

    static readonly int[] BlurLengths = [113, 167, 241, 311];
    static readonly float[] LineLengths = [727, 819, 931, 1043, 1153, 1297, 1439, 1601];
    static readonly Vector256<float> Left = Vector256.Create(.5f, 0, -.5f, 0, .5f, 0, -.5f, 0);
    static readonly Vector256<float> Right = Vector256.Create(0, .5f, 0, -.5f, 0, .5f, 0, -.5f);

    readonly Vector256<float> _keep = Vector256.Create([.. LineLengths.Select(length => MathF.Pow(.001f, length / seconds / Rate))]);
    readonly float[] _lines = new float[Lines * (LineMask + 1)];
    readonly float[] _blurs = new float[Blurs * (BlurMask + 1)];
    readonly int[] _whole = new int[Lines];
    readonly float[] _part = new float[Lines];
    Vector256<float> _dull;
    Vector2 _before;
    Filter _rumble = new(280);
    int _next = start / 2;

    /// <summary>Reads one channel and adds its reverb to both sides, from where it stopped the last time.</summary>
    public void Add(ReadOnlySpan<float> from, Span<Vector2> to, int end)
    {
        var (dull, before, rumble) = (_dull, _before, _rumble);
        int i = _next;
        for (; i < end / 2; i++)
        {
            if (i % 64 == 0) Drift(i);
            float sound = Blur(rumble.Pass(from[2 * i] + from[2 * i + 1]).High / 2, i);
            var near = Ends(i);
            var heard = near + (Ends(i - 1) - near) * Vector256.Create(_part);
            dull = heard + darkness * (dull - heard);
            var next = dull * _keep;
            (next + Vector256.Create(sound - Vector256.Sum(next) / 4)).CopyTo(_lines, (i & LineMask) * Lines);
            var now = new Vector2(Vector256.Dot(next, Left), Vector256.Dot(next, Right));
            to[2 * i] += (before + now) / 2;
            to[2 * i + 1] += now;
            before = now;
        }
        (_dull, _before, _rumble, _next) = (dull, before, rumble, i);
    }

    void Drift(int i)
    {
        for (int line = 0; line < Lines; line++)
        {
            float length = LineLengths[line] + 4 * Voices.Sine(i * (.5f + .11f * line) / Rate + line * .29f);
            (_whole[line], _part[line]) = ((int)length, length - (int)length);
        }
    }

    float Blur(float sound, int i)
    {
        for (int blur = 0; blur < Blurs; blur++)
        {
            int start = blur * (BlurMask + 1);
            float past = _blurs[start + (i - BlurLengths[blur] & BlurMask)], inner = sound + BlurShare * past;
            (_blurs[start + (i & BlurMask)], sound) = (inner, past - BlurShare * inner);
        }
        return sound;
    }

    Vector256<float> Ends(int i) =>
        Vector256.Create(End(0, i), End(1, i), End(2, i), End(3, i), End(4, i), End(5, i), End(6, i), End(7, i));

    float End(int line, int i) => _lines[(i - _whole[line] & LineMask) * Lines + line];
}
