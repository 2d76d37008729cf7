using Newtonsoft.Json;

namespace Mythloom.Game.Config;

/// <summary>Passes a cell to the converter of its field as if it were JSON text. <see cref="Path"/> tells the position of the cell.</summary>
public sealed class CellReader : JsonReader
{
    readonly string _table;
    string _column = "";
    int _line;
    int _number;

    public CellReader(string table) => _table = table;

    public string Text { get; private set; } = "";

    public override string Path => $"{_table}, line {_line}, column {_number} ({_column})";

    public CellReader At(int line, int number, string column, string text)
    {
        _line = line;
        _number = number;
        _column = column;
        Replace(text);
        return this;
    }

    /// <summary>Continues with another text for the same cell.</summary>
    public void Replace(string text)
    {
        Text = text;
        SetToken(JsonToken.String, text);
    }

    public override bool Read() => false;
}
