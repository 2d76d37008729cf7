namespace Mythloom.Engine.Synth;

/// <summary>A short sound: layers of a timbre, each with a time, a pitch and a length.</summary>
sealed class CueText(string name, Timbre head)
{
    readonly List<(float At, Timbre Timbre, string[] Pitch, float Lasts)> _layers = [];

    public string Name { get; } = name;

    /// <summary>How many versions there are, so that a frequent sound doesn't tire.</summary>
    public int Takes => (int)head["takes", 1];

    /// <summary>The music gets quieter while it plays.</summary>
    public bool Ducks => head["duck"] > 0;

    public double Seconds => _layers.Max(layer => layer.At + layer.Lasts) + .7f * head["room"];

    /// <summary>Reads "buff level -25 room .8" and, indented below, its layers: time, timbre, pitch, length, changes.</summary>
    public static List<CueText> Read(string text, Dictionary<string, Timbre> palette)
    {
        var cues = new List<CueText>();
        SoundText.Read(text, palette, line =>
        {
            string[] words = SoundText.Words(line);
            if (line[0] != ' ')
            {
                cues.Add(new(words[0], new(["noise", .. words[1..]], palette)));
                return;
            }
            var timbre = new Timbre([words[1], .. words[4..], "ring", words[3]], palette);
            cues[^1]._layers.Add((SoundText.Number(words[0]), timbre, words[2].Split('>'), SoundText.Number(words[3])));
        });
        return cues;
    }

    /// <summary>
    /// Takes differ in noise, force and pitches given in hertz; notes stay in tune. Those of sounds that come in series differ more: in loudness ("apart", in
    /// decibels), in the loudness and pitch of each layer ("tint", in decibels and half semitones) and in the start of a layer ("stray", in seconds).
    /// </summary>
    public PackedSound Render(int take)
    {
        using var recording = new Recording(Seconds, (uint)take, (head["room"] + .1f, .4f), (.2f, .3f));
        foreach (var (i, (at, timbre, pitch, lasts)) in _layers.Index())
        {
            float bend = take == 0 || char.IsLetter(pitch[0][0]) ? 1 : 1 + .08f * recording.Chance();
            float force = take == 0 ? 1 : .93f + .07f * recording.Chance();
            float tint = head["tint"] * Place(take, i);
            force *= MathF.Pow(10, tint / 20);
            if (!char.IsLetter(pitch[0][0])) bend *= MathF.Pow(2, tint / 24);
            float start = Math.Max(0, at + timbre["stray"] * Place(take, i));
            recording.Play(timbre, new(start, lasts, SoundText.Pitch(pitch[0]) * bend, SoundText.Pitch(pitch[^1]) * bend, force));
        }
        return recording.Finish(head["level", -24] + head["apart"] / 2 * Place(take, 0));
    }

    /// <summary>The takes are spread evenly from -1 to 1, in another order for each layer. The first is in the middle.</summary>
    float Place(int take, int layer)
    {
        int middle = Takes / 2;
        return middle == 0 ? 0 : ((take * (layer + 1) + middle) % Takes - middle) / (float)middle;
    }
}
