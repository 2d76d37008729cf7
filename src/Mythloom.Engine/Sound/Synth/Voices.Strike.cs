/*
 * Adds up a sine whose phase is bent by a second one, a high partial and filtered noise. Phases
 * count in turns; levels, step and drop shrink or grow by constant factors, so the loop needs no
 * powers.
 */
namespace Mythloom.Engine.Synth;

/// <summary>Bells, bars and drums, by frequency modulation; a high partial and the noise of the stroke fade sooner.</summary>
sealed partial class Voices
{
    void Strike(Span<float> to, Timbre timbre, in Note note)
    {
        // e^-6.9 is about .001, so the main sound is 60 dB down after the ring time, and the edge
        // and the bend after a third of it.
        float fall = MathF.Exp(-6.9f / (timbre["ring", 2] * Rate)), quickFall = fall * fall * fall;
        float glide = MathF.Pow(note.ToHertz / note.Hertz, 1f / to.Length), settle = MathF.Exp(-50f / Rate);
        float ratio = timbre["ratio", 1], over = timbre["over", 2.76f], tip = timbre["tip", .35f];
        float bend = timbre["index"] * (.4f + .6f * note.Strength) / MathF.Tau;
        // In half-tones: 12 gives 2^1 - 1 = 1, so the pitch starts doubled and settles within a
        // few times 20 ms.
        float snap = timbre["snap"] * (.3f + note.Strength), drop = MathF.Pow(2, timbre["drop"] / 12) - 1;
        float loud = 1.2f, edge = 1, turn = 0, bending = 0, high = 0, step = note.Hertz / Rate;
        var hand = new Filter(timbre["hand", 2500], 1);
        foreach (ref float sound in to)
        {
            sound = loud * Sine(turn + bend * Sine(bending)) + edge * tip * Sine(high);
            if (snap > 0) sound += edge * snap * hand.Pass(Chance()).Band;
            float now = step * (1 + drop);
            (turn, bending, high) = (Turn(turn, now), Turn(bending, now * ratio), Turn(high, now * over));
            (step, drop) = (step * glide, drop * settle);
            (loud, edge, bend) = (loud * fall, edge * quickFall, bend * quickFall);
        }
    }
}
