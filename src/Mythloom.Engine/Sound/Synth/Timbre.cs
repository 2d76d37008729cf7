namespace Mythloom.Engine.Synth;

/// <summary>A named kind of sound: the source that makes it, and its settings.</summary>
sealed class Timbre
{
    /// <summary>All valid settings, so that typing errors are found.</summary>
    static readonly HashSet<string> Known =
    [
        "level", "pan", "room", "echo", "wide", "low", "pitch", "octave", "strum", "attack", "release", "ring",
        "partials", "tilt", "vowel", "voices", "detune", "vibrato", "scoop", "breath", "pick", "damp",
        "ratio", "index", "over", "tip", "drop", "snap", "hand", "width", "grain", "takes", "apart", "tint", "stray", "duck",
    ];

    readonly Dictionary<string, float[]> _settings = [];

    /// <summary>Reads "lyre ring 2 pan -.3": a known timbre or a source, then what differs.</summary>
    public Timbre(string[] words, Dictionary<string, Timbre> palette)
    {
        Source = words[0];
        if (palette.TryGetValue(Source, out var parent)) (Source, _settings) = (parent.Source, new(parent._settings));
        else if (!Voices.Sources.Contains(Source)) throw SoundText.Unknown(Source);
        for (int i = 1; i + 1 < words.Length; i += 2)
        {
            if (!Known.Contains(words[i])) throw SoundText.Unknown(words[i]);
            _settings[words[i]] = [.. words[i + 1].Split(',').Select(SoundText.Number)];
        }
    }

    public string Source { get; }

    public float this[string name, float missing = 0] => _settings.TryGetValue(name, out var values) ? values[0] : missing;

    public float[] List(string name) => _settings.GetValueOrDefault(name, []);
}
