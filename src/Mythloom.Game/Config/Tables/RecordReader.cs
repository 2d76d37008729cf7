namespace Mythloom.Game.Config;

/// <summary>Creates records from the cells of a text. Anything that can't be read is reported with its place and does not affect the rest.</summary>
sealed class RecordReader<T>(string table) where T : class, new()
{
    static readonly char[] Unreadable = ['"', '\\'];

    readonly TableColumn[] _columns = TableColumn.Of(typeof(T));
    readonly CellReader _cell = new(table);

    /// <summary>A record for each row below the header, with the line on which it stands. A row with an unreadable cell gives none.</summary>
    public List<(T Record, int Line)> ReadRows(string text)
    {
        var rows = TableAsset.SplitCSVFile(text);
        List<(T, int)> records = new(rows.Count);
        for (int i = 1; i < rows.Count; i++)
        {
            // Spreadsheets end with rows of nothing but commas.
            if (Array.Exists(rows[i], cell => cell != "") && ReadRow(rows[i], i + 1) is { } record) records.Add((record, i + 1));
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
            if (i >= rows.Count) TableFiles.Complain($"{table}: line {i + 1} is missing ({_columns[i].Field.Name})");
            else if (rows[i].Length > 0 && SelectCell(i, i + 1, 2, rows[i].Length > 1 ? rows[i][1] : "")) Fill(record, i);
        }
        return record;
    }

    T? ReadRow(string[] cells, int line)
    {
        T record = new();
        for (int i = 0; i < _columns.Length; i++)
        {
            if (!SelectCell(i, line, i + 1, i < cells.Length ? cells[i] : "")) return null;
            Fill(record, i);
        }
        return record;
    }

    /// <summary>Selects the cell; false if it holds a quote or backslash.</summary>
    bool SelectCell(int column, int line, int number, string text)
    {
        _cell.At(line, number, _columns[column].Field.Name, text);
        if (text.IndexOfAny(Unreadable) < 0) return true;
        TableFiles.Complain($"{_cell.Path}: \"{text}\": cells hold neither straight quotes nor backslashes");
        return false;
    }

    void Fill(T record, int column)
    {
        try
        {
            _columns[column].Fill(record, _cell);
        }
        catch (Exception error)
        {
            string field = _columns[column].Field.Name;
            TableFiles.Complain($"Error when convert {typeof(T).FullName} field: {field}\n{_cell.Path}: \"{_cell.Text}\": {error.GetBaseException().Message}");
        }
    }
}
