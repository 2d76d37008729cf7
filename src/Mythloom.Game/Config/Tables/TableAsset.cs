namespace Mythloom.Game.Config;

/// <summary>
/// A design table. Its text has a cell for every public field of the record, in their order; names in the text are for people.
/// A cell holds neither a straight double quote nor a backslash, and stands in quotes when it holds a comma.
/// </summary>
public abstract class TableAsset
{
    protected TableAsset() => Name = GetType().Name;

    /// <summary>The name of the table in messages: its file, if it has one.</summary>
    public string Name { get; set; }

    /// <summary>The records, each with its line in the text; 0 if it was read from all lines.</summary>
    [UnusedByGame]
    public abstract IEnumerable<(object Record, int Line)> Rows { get; }

    /// <summary>Replaces the content by that of the text. Anything that can't be read is reported and skipped.</summary>
    public virtual void ImportDataUsingJsonReader(string textData) { }

    public virtual void ImportDataUsingEngineJson(string textData) => ImportDataUsingJsonReader(textData);

    [UnusedByGame]
    public void ImportDataUsingConverterJson(string textData) => ImportDataUsingJsonReader(textData);

    [UnusedByGame]
    public void ImportDataUsingPlainJson(string textData) => ImportDataUsingEngineJson(textData);

    [UnusedByGame]
    public virtual string GetCSVData() => "";

    /// <summary>Prepares searches and whatever else derives from the content. Runs after the import.</summary>
    public virtual void OnEnable() { }

    /// <summary>
    /// The rows of a text; an empty line is a row without cells. A carriage return at the end of a line is removed, because it would become part of the last
    /// cell.
    /// </summary>
    public static List<string[]> SplitCSVFile(string texInput)
    {
        List<string[]> rows = [];
        foreach (var line in texInput.AsSpan().Split('\n')) rows.Add(SplitLine(texInput.AsSpan()[line].TrimEnd('\r')));
        return rows;
    }

    [UnusedByGame]
    public static string[] SplitCSVLine2(string line) => SplitLine(line);

    static string[] SplitLine(ReadOnlySpan<char> line)
    {
        List<string> cells = [];
        while (!line.IsEmpty)
        {
            int quoted = QuotedLength(line);
            int length = quoted > 0 ? quoted + 2 : line.IndexOf(',') is >= 0 and int comma ? comma : line.Length;
            cells.Add((quoted > 0 ? line.Slice(1, quoted) : line[..length]).ToString());
            line = line[length..];
            if (line.StartsWith(",")) line = line[1..];
        }
        return [.. cells];
    }

    /// <summary>
    /// The length of the text between the quotes of a cell, 0 if it isn't quoted. Doubled quotes belong to the text. Quotes that don't end with their cell are
    /// treated as text and reported; otherwise they would push the rest of the row into other columns.
    /// </summary>
    static int QuotedLength(ReadOnlySpan<char> line)
    {
        if (line[0] != '"') return 0;
        for (int i = 1; i < line.Length; i++)
        {
            if (line[i] != '"') continue;
            if (i + 1 == line.Length || line[i + 1] == ',') return i - 1;
            if (line[++i] != '"') return 0;
        }
        return 0;
    }
}
