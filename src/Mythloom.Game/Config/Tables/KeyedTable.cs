using System.Diagnostics.CodeAnalysis;

namespace Mythloom.Game.Config;

/// <summary>A design table of many records, in the order of their keys and found by key.</summary>
public abstract class KeyedTable<T> : TableAsset where T : class, new()
{
    public ConfigCompare<T> recordCompare = null!;
    protected List<T> records = [];
    Array _keys = Array.Empty<object>();
    int[] _lines = [];

    /// <summary>The table's own list, not a copy. For reading only.</summary>
    public List<T> Records => records;

    public override IEnumerable<(object Record, int Line)> Rows => records.Zip(_lines, (record, line) => ((object)record, line));

    /// <summary>The record field that holds the key.</summary>
    public abstract string KeyCompare { get; }

    /// <summary>Sets <see cref="recordCompare"/>. Tables with indexes of their own build them here, after the base.</summary>
    public virtual void InitComparison() => recordCompare = new ConfigPrimarykeyCompare<T>(KeyCompare);

    public sealed override void OnEnable()
    {
        InitComparison();
        _keys = recordCompare.Keys(records);
    }

    public override void ImportDataUsingJsonReader(string textData)
    {
        if (recordCompare is null) InitComparison();
        var rows = new RecordReader<T>(Name).ReadRows(textData);
        rows.Sort((a, b) => recordCompare!.Compare(a.Record, b.Record) is var order and not 0 ? order : a.Line - b.Line);
        records = [.. rows.Select(row => row.Record)];
        _lines = [.. rows.Select(row => row.Line)];
        _keys = recordCompare!.Keys(records);
    }

    public override string GetCSVData()
    {
        var columns = TableColumn.Of(typeof(T));
        var lines = records.Select(record => string.Join(',', columns.Select(column => column.Field.GetValue(record))));
        return string.Join('\n', lines.Prepend(string.Join(',', columns.Select(column => column.Field.Name))));
    }

    public T? GetRecordByKeySearch<TKey>(TKey key) => IndexOf(key) is >= 0 and int at ? records[at] : null;

    /// <summary>The records of all keys that have one, in the order of the keys.</summary>
    [UnusedByGame]
    public List<T>? GetRecordByKeySearch<TKey>(params TKey[] keys)
    {
        if (keys is null or [])
        {
            Log.Error("Keys cannot be null or empty");
            return null;
        }
        List<T> found = new(keys.Length);
        foreach (var key in keys)
        {
            if (TryGetRecordByKeySearch(key, out var record)) found.Add(record);
        }
        return found;
    }

    public bool TryGetRecordByKeySearch<TKey>(TKey key, [NotNullWhen(true)] out T? record) => (record = GetRecordByKeySearch(key)) is not null;

    public bool HasRecord<TKey>(TKey key) => IndexOf(key) >= 0;

    int IndexOf<TKey>(TKey key)
    {
        if (_keys.Length != records.Count) _keys = recordCompare.Keys(records);
        // If the keys have the requested type, no search record is needed, so that the common search allocates nothing.
        return _keys is TKey[] keys ? KeyOrder<TKey>.Find(keys, key) : records.BinarySearch(recordCompare.SetkeySearch(key!), recordCompare);
    }
}
