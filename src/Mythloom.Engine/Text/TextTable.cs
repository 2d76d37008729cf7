namespace Mythloom.Engine;

/// <summary>
/// The texts of one file. After the first line each has a key, a comma and a text, which stands in quotes if it holds a comma itself;
/// \n is a line break. A language may lack the file.
/// </summary>
public sealed class TextTable
{
    readonly Dictionary<string, string> _texts = [];

    /// <summary>Lines that make no sense are told and left out.</summary>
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

    (int Column, string Mistake)? Read(string line)
    {
        int comma = line.IndexOf(',');
        if (comma <= 0) return (Math.Max(comma, 0), "a key and a comma come first");
        int start = comma + 1, end = line.Length;
        if (line.AsSpan(start).StartsWith("\""))
        {
            end = line.IndexOf('"', ++start);
            if (end < 0) return (start - 1, "the quote never ends");
            if (end + 1 < line.Length) return (end + 1, "nothing may follow the last quote; inside the text use “ and ”");
        }
        else if (line.IndexOf(',', start) is >= 0 and int another)
            return (another, "a text with a comma stands in quotes");
        return _texts.TryAdd(line[..comma], line[start..end].Replace("\\n", "\n")) ? null : (0, $"{line[..comma]} stands there twice");
    }
}
