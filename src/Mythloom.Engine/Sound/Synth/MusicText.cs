using System.Text.RegularExpressions;

namespace Mythloom.Engine.Synth;

/// <summary>Music: sections of looping parts, played in an order that ends where it began.</summary>
sealed partial class MusicText
{
    static readonly int[] Major = [0, 2, 4, 5, 7, 9, 11];
    static readonly string[] Forces = ["ppp", "pp", "p", "mp", "mf", "f", "ff"];
    static readonly string[] Modes = ["major", "dorian", "phrygian", "lydian", "mixolydian", "aeolian"];

    /// <summary>Seconds by which a note may begin before its beat.</summary>
    const double Unpunctual = .5;

    readonly Dictionary<string, Timbre> _palette;
    readonly Dictionary<string, string[]> _head = [];
    readonly Dictionary<string, Section> _sections = [];

    public MusicText(string text, Dictionary<string, Timbre> palette)
    {
        var section = new Section([]);
        SoundText.Read(text, _palette = new(palette), line =>
        {
            if (line[0] == '[')
            {
                // "[tale2 = tale]" begins as a copy.
                string[] names = line.Trim('[', ']').Split(" = ");
                _sections[names[0]] = section = new(names.Length > 1 ? new(_sections[names[1]].Parts) : []);
            }
            else if (line.Split(':') is [var marks, var notes]) section.Parts[SoundText.Words(line)[0]] = ReadPart(SoundText.Words(marks), notes);
            else _head[SoundText.Words(line)[0]] = SoundText.Words(line.Replace('/', ' '))[1..];
        });
    }

    /// <summary>Length of one round; the piece loops as a whole.</summary>
    public double Seconds => Quarter * _head["play"].Sum(name => _sections[name].Quarters);

    /// <summary>Called with the first stretches of a piece that can begin before it is rendered, see <see cref="Opening"/>.</summary>
    public Action<PackedSound>? Begun { get; set; }

    double Quarter => 60 / Number("tempo");

    double Bar => 4 * Number("bar") / Number("bar", 1);

    public PackedSound Render()
    {
        // The level of a piece is measured at its end, unless the text knows by how many decibels it must be raised.
        var opening = Begun is { } begun && _head["level"].Length > 1 ? new Opening(MathF.Pow(10, Number("level", 1) / 20), begun) : null;
        using LoopedSound piece = new(Seconds, opening);
        double start = 0, end = Seconds + LoopedSound.RingingSeconds;
        using var recording = new Recording(end, 1, (Number("room"), Number("room", 1)), ((float)Quarter * Number("echo") / 2, Number("echo", 1)));
        foreach (string name in _head["play"])
        {
            var section = _sections[name];
            // In the order of time, so that what is over can leave the memory.
            foreach (var (at, player, part, beat) in NotesOf(section).OrderBy(static note => note.At))
            {
                recording.Settle((start + at) * Quarter - Unpunctual, piece);
                Play(recording, section, player, part, beat, at, start);
            }
            start += section.Quarters;
        }
        recording.Settle(end, piece);
        return piece.Finish(Number("level"));
    }

    [GeneratedRegex(@"\[.*?\]|\w[',#b!*]*|[-.]")]
    private static partial Regex Steps { get; }

    [GeneratedRegex(@"\w[',#b!*]*")]
    private static partial Regex Notes { get; }

    static float Force(string mark) => Forces.Contains(mark) ? .2f + .14f * Array.IndexOf(Forces, mark) : throw SoundText.Unknown(mark);

    float Number(string name, int place = 0) => SoundText.Number(_head[name][place]);

    /// <summary>Marks: a step ("/16", "/bar"), a force ("mf", "p&lt;f"), "~" to follow the chords.</summary>
    Part ReadPart(string[] marks, string notes)
    {
        bool isChords = marks[0] == "chords";
        string length = marks.FirstOrDefault(mark => mark[0] == '/', isChords ? "/bar" : "/8");
        string[] force = marks.Skip(1).LastOrDefault(mark => char.IsLetter(mark[0]), "mp").Split('<');
        double step = length == "/bar" ? Bar : 4.0 / int.Parse(length[1..]), at = 0;
        var beats = new List<Beat>();
        int held = 0;
        foreach (Match one in Steps.Matches(notes))
        {
            if (one.Value != "-") held = beats.Count;
            if (one.Value != ".")
                foreach (Match note in Notes.Matches(one.Value))
                    beats.Add(new(note.Value, at, beats.Count - held));
            foreach (var beat in beats[held..]) beat.Length += step;
            at += step;
        }
        if (!isChords && Math.Abs(at / Bar - Math.Round(at / Bar)) > .001) throw new FormatException($"this is {at / Bar:0.00} bars long");
        return new(beats, at, marks.Contains("~"), Force(force[0]), Force(force[^1]));
    }

    /// <summary>All notes of a section. Each line starts again until the section is over.</summary>
    static IEnumerable<(double At, string Player, Part Part, Beat Beat)> NotesOf(Section section)
    {
        double end = section.Quarters - .001;
        foreach (var (player, part) in section.Parts.Where(static part => part.Key != "chords"))
            for (double from = 0; from < end; from += part.Quarters)
                foreach (var beat in part.Beats.Where(beat => from + beat.At < end))
                    yield return (from + beat.At, player, part, beat);
    }

    void Play(Recording recording, Section section, string player, Part part, Beat beat, double at, double start)
    {
        bool isStroke = char.IsLetter(beat.Text[0]);
        var timbre = _palette[isStroke ? $"{player}.{beat.Text[0]}" : player];
        int degree = beat.Degree + (part.FollowsChords ? section.ChordAt(at) : 0);
        float hertz = isStroke ? timbre["pitch"] : Hertz(degree, beat.Bend, timbre);

        float strength = part.From + (part.To - part.From) * (float)(at / section.Quarters);
        strength *= beat.IsAccented ? 1.3f : at % Bar < .001 ? 1.06f : 1;
        strength *= 1 + .07f * recording.Chance() + (isStroke ? 0 : .01f * beat.Degree);

        // A grace note touches the next degree first.
        float grace = beat.HasGrace ? .07f : 0;
        double time = (start + at) * Quarter + .004 * recording.Chance() + beat.Place * timbre["strum"];
        float above = Hertz(degree + 1, 0, timbre);
        if (grace > 0) recording.Play(timbre, new(time, grace, above, above, strength * .8f));
        recording.Play(timbre, new(time + grace, (float)(beat.Length * Quarter) - grace, hertz, hertz, strength));
    }

    float Hertz(int degree, int bend, Timbre timbre)
    {
        int mode = Array.IndexOf(Modes, _head["scale"][1]), step = ((degree + mode) % 7 + 7) % 7;
        float octaves = (degree + mode - step) / 7 + timbre["octave", 4] + 1;
        return SoundText.Hertz(12 * octaves + SoundText.HalfTone(_head["scale"][0]) + Major[step] - Major[mode] + bend);
    }

    sealed record Section(Dictionary<string, Part> Parts)
    {
        public double Quarters => Parts.Values.Max(part => part.Quarters);

        public int ChordAt(double at)
        {
            var chords = Parts["chords"];
            return chords.Beats.Last(chord => chord.At <= at % chords.Quarters + .001).Degree;
        }
    }

    /// <summary>One line of a section. It starts again until the section is over.</summary>
    sealed record Part(List<Beat> Beats, double Quarters, bool FollowsChords, float From, float To);

    /// <summary>A note as written ("5'*"), timed in quarters. Place counts within a chord.</summary>
    sealed record Beat(string Text, double At, int Place)
    {
        public double Length;

        public int Degree => Text[0] - '1' + 7 * (Text.Count(c => c == '\'') - Text.Count(c => c == ','));

        public int Bend => Text.Contains('#') ? 1 : Text.Contains('b') ? -1 : 0;

        public bool IsAccented => Text.Contains('!');

        public bool HasGrace => Text.Contains('*');
    }
}
