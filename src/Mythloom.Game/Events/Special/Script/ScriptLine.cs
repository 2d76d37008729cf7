namespace Mythloom.Game.Events;

/// <summary>A line of a story file, with the lines that are indented below it.</summary>
/// <param name="Source">File and line number.</param>
sealed record ScriptLine(string Source, string Text)
{
    public List<ScriptLine> Children { get; } = [];

    public bool IsAnswer => Text.StartsWith('*');

    public bool IsAction => Text.StartsWith('>');

    /// <summary>The text without the sign that marks an answer or an action.</summary>
    public string Body => IsAnswer || IsAction ? Text[1..].Trim() : Text;

    public string FirstWord => Body.Split(' ')[0];

    /// <summary>Everything after the first word.</summary>
    public string Rest => Body[FirstWord.Length..].Trim();

    /// <summary>The lines without indent. Comments and empty lines are left out.</summary>
    public static List<ScriptLine> Split(string file, string text)
    {
        ScriptLine top = new(file, "");
        Stack<(int Indent, ScriptLine Line)> open = new([(-1, top)]);
        foreach (var (index, raw) in text.Split('\n').Index())
        {
            if (raw.Trim() is "" or ['#', ..]) continue;
            int indent = raw.Length - raw.TrimStart().Length;
            while (open.Peek().Indent >= indent) open.Pop();
            ScriptLine line = new($"{file}, line {index + 1}", raw.Trim());
            open.Peek().Line.Children.Add(line);
            open.Push((indent, line));
        }
        return top.Children;
    }
}
