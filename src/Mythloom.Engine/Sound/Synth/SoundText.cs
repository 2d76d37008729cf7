using System.Globalization;

namespace Mythloom.Engine.Synth;

/// <summary>What the texts of sounds have in common: lines, numbers, pitches and named timbres.</summary>
static class SoundText
{
    /// <summary>
    /// Reads lines with "=" into the palette and passes on the others. A mistake is reported with its line, and with its column if one word is to blame.
    /// </summary>
    public static void Read(string text, Dictionary<string, Timbre> palette, Action<string> other)
    {
        foreach (var (number, whole) in text.Split('\n').Index())
        {
            string line = $" {whole}".Split(" # ")[0].TrimEnd();
            if (line.Length == 0) continue;
            // "[song = tale]" opens a section of a piece; everywhere else "=" names a timbre.
            int sign = line.StartsWith(" [") ? -1 : line.IndexOf('=');
            try
            {
                if (sign > 0) palette[line[..sign].Trim()] = new(Words(line[(sign + 1)..]), palette);
                else other(line[1..]);
            }
            catch (Exception error) when (error is not FormatException { InnerException: not null })
            {
                int column = error is UnknownWord unknown ? whole.IndexOf(unknown.Word, StringComparison.Ordinal) + 1 : 0;
                string mistake = error is IndexOutOfRangeException or ArgumentOutOfRangeException ? "a word is missing" : error.Message;
                throw new FormatException($"line {number + 1}{(column > 0 ? $", column {column}" : "")}: {mistake}", error);
            }
        }
    }

    public static FormatException Unknown(string word) => new UnknownWord(word);

    public static string[] Words(string line) => line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);

    public static float Number(string text) => float.TryParse(text, CultureInfo.InvariantCulture, out float number) ? number : throw Unknown(text);

    /// <summary>Hertz of "A4", "Bb3", "F#5" or a plain number.</summary>
    public static float Pitch(string text) => char.IsLetter(text[0]) ? Hertz(HalfTone(text) + 12 * (text[^1] - '0') + 12) : Number(text);

    /// <summary>Hertz of a key counted in half-tones, of which the 69th is A4.</summary>
    public static float Hertz(float key) => 440 * MathF.Pow(2, (key - 69) / 12);

    /// <summary>Half-tones of a note's name above C.</summary>
    public static int HalfTone(string name) => "C D EF G A B".IndexOf(name[0]) + (name.Contains('#') ? 1 : name.Contains('b') ? -1 : 0);

    sealed class UnknownWord(string word) : FormatException($"what is '{word}'?")
    {
        public string Word => word;
    }
}
