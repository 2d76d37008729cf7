namespace Mythloom.Game.Config;

/// <summary>A list whose entries stand between ";", each in its own text form.</summary>
/// <param name="entry">Reads one entry; throws when it can't, which fails the cell.</param>
/// <param name="allowsGaps">Whether empty entries are skipped.</param>
public abstract class EntriesConverter<T>(Func<string, T> entry, bool allowsGaps = true) : CellConverter
{
    protected override object Read(string text, Type type, Action<string> report) =>
        text.Length == 0 ? new List<T>() : text.Split(';', allowsGaps ? StringSplitOptions.RemoveEmptyEntries : StringSplitOptions.None).Select(entry).ToList();
}

/// <summary>A single value in its own text form. An empty cell gives none.</summary>
public abstract class EntryConverter<T>(Func<string, T> read) : CellConverter
{
    protected override object? Read(string text, Type type, Action<string> report) => text.Length == 0 ? null : read(text);
}
