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

    /// <summary>Takes differ in noise, force and pitches given in hertz; notes stay in tune.</summary>
    public SampleBuffer<short> Render(int take)
    {
        using var recording = new Recording(Seconds, (uint)take, (head["room"] + .1f, .4f), (.2f, .3f));
        foreach (var (at, timbre, pitch, lasts) in _layers)
        {
            float bend = take == 0 || char.IsLetter(pitch[0][0]) ? 1 : 1 + .08f * recording.Chance();
            float force = take == 0 ? 1 : .93f + .07f * recording.Chance();
            recording.Play(timbre, new(at, lasts, SoundText.Pitch(pitch[0]) * bend, SoundText.Pitch(pitch[^1]) * bend, force));
        }
        return recording.Finish(head["level", -24]);
    }
}
