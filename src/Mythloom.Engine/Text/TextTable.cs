using System.Collections.Concurrent;

namespace Mythloom.Engine;

/// <summary>
/// The texts of one file. After the first line each has a key, a comma and a text, which stands in quotes if it holds a comma itself;
/// \n is a line break. A language may lack the file.
/// </summary>
public sealed class TextTable
{
    readonly ConcurrentDictionary<string, string> _texts = [];

    /// <summary>Mistakes are reported. Whatever can be read is still used: an odd text is better for the player than none.</summary>
    public TextTable(string path, Action<string> complain)
    {
        if (!ContentFiles.Has(path)) return;
        string[] lines = ContentFiles.ReadText(path).Split('\n');
        for (int i = 1; i < lines.Length; i++)
        {
            string line = lines[i].TrimEnd('\r');
            if (line.Length > 0 && Read(line) is var (column, mistake)) complain($"{path}, line {i + 1}, column {column + 1}: {mistake}");
        }
    }

    public IReadOnlyDictionary<string, string> All => _texts;

    public string? Find(string key) => _texts.GetValueOrDefault(key);

    /// <summary>Adds a text from another file, on any thread.</summary>
    public void Define(string key, string text) => _texts[key] = text;

    (int Column, string Mistake)? Read(string line)
    {
        int comma = line.IndexOf(',');
        if (comma <= 0) return (Math.Max(comma, 0), "a key and a comma come first");
        string key = line[..comma], text = line[(comma + 1)..];
        (int, string)? mistake = text is ['"', ..] ? QuoteMistake(line, comma + 1)
            : text.Contains(',') ? (line.IndexOf(',', comma + 1), "a text with a comma stands in quotes")
            : null;
        return _texts.TryAdd(key, text.Trim('"').Replace("\\n", "\n")) ? mistake : (0, $"{key} stands there twice");
    }

    static (int, string)? QuoteMistake(string line, int first)
    {
        int last = line.IndexOf('"', first + 1);
        if (last < 0) return (first, "the quote never ends");
        return last + 1 < line.Length ? (last + 1, "nothing may follow the last quote; inside the text use “ and ”") : null;
    }
}
