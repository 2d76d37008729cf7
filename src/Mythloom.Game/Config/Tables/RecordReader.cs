namespace Mythloom.Game.Config;

/// <summary>Makes records from the cells of a text. Whatever can't be read is reported with its place and costs nothing beside it.</summary>
sealed class RecordReader<T>(string table) where T : class, new()
{
    static readonly char[] Unreadable = ['"', '\\'];

    readonly TableColumn[] _columns = TableColumn.Of(typeof(T));
    readonly CellReader _cell = new(table);

    /// <summary>A record for each row below the header, with the line on which it stands.</summary>
    public List<(T Record, int Line)> ReadRows(string text)
    {
        var rows = TableAsset.SplitCSVFile(text);
        List<(T, int)> records = new(rows.Count);
        for (int i = 1; i < rows.Count; i++)
        {
            if (rows[i].Length > 0 && ReadRow(rows[i], i + 1) is { } record) records.Add((record, i + 1));
        }
        return records;
    }

    /// <summary>One record whose fields stand below each other, each as "label,value".</summary>
    public T ReadLines(string text)
    {
        var rows = TableAsset.SplitCSVFile(text);
        T record = new();
        for (int i = 0; i < _columns.Length; i++)
        {
            if (i >= rows.Count) Log.Error($"{table}: line {i + 1} is missing ({_columns[i].Field.Name})");
            else if (rows[i].Length > 0) Fill(record, i, i + 1, 2, rows[i].Length > 1 ? rows[i][1] : "");
        }
        return record;
    }

    T? ReadRow(string[] cells, int line)
    {
        for (int i = 0; i < cells.Length && i < _columns.Length; i++)
        {
            if (cells[i].IndexOfAny(Unreadable) < 0) continue;
            Log.Error($"{Place(i, line, i + 1, cells[i]).Path}: a cell holds no straight quote and no backslash; the row is left out");
            return null;
        }
        T record = new();
        for (int i = 0; i < _columns.Length; i++) Fill(record, i, line, i + 1, i < cells.Length ? cells[i] : "");
        return record;
    }

    void Fill(T record, int column, int line, int number, string text)
    {
        Place(column, line, number, text);
        try
        {
            _columns[column].Fill(record, _cell);
        }
        catch (Exception error)
        {
            Log.Error($"Error when convert {typeof(T).FullName} field: {_columns[column].Field.Name}\n{_cell.Path}: \"{text}\": {error.GetBaseException().Message}");
        }
    }

    CellReader Place(int column, int line, int number, string text) => _cell.At(line, number, _columns[column].Field.Name, text);
}
