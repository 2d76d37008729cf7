using System.Reflection;

namespace Mythloom.Game.Config;

/// <summary>Orders the records of a table by their keys.</summary>
public abstract class ConfigCompare<T> : IComparer<T> where T : class
{
    public int Compare(T? x, T? y) => ICompareHandle(x!, y!);

    public abstract int ICompareHandle(T x, T y);

    /// <summary>A record that holds only this key, to search with.</summary>
    public abstract T SetkeySearch(object key);

    /// <summary>All keys, as an array of their own type.</summary>
    public abstract Array Keys(List<T> records);
}

/// <summary>A record that provides its own key.</summary>
public interface IRecordKeyValue<TKey>
{
    TKey GetValue();
}

/// <summary>A table that creates its own records for searching.</summary>
public interface IRecordSearcher<T>
{
    T GetKey(object key);
}

/// <summary>By one member of the record. Missing keys come first, texts go by code unit, everything else in its natural order.</summary>
public abstract class MemberCompare<T>(Type keyType, Func<object, object?> get, Action<object, object> set) : ConfigCompare<T> where T : class, new()
{
    public override int ICompareHandle(T x, T y) => KeyOrder.Compare(get(x), get(y));

    public override T SetkeySearch(object key)
    {
        T probe = new();
        set(probe, key);
        return probe;
    }

    public override Array Keys(List<T> records)
    {
        var keys = Array.CreateInstance(keyType, records.Count);
        for (int i = 0; i < records.Count; i++) keys.SetValue(get(records[i]), i);
        return keys;
    }

    protected static TMember Named<TMember>(string name) where TMember : MemberInfo =>
        typeof(T).GetMember(name, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic).OfType<TMember>().FirstOrDefault()
        ?? throw new MissingMemberException(typeof(T).Name, name);
}

/// <summary>By the field with this name: the order of nearly every table.</summary>
public class ConfigPrimarykeyCompare<T> : MemberCompare<T> where T : class, new()
{
    public ConfigPrimarykeyCompare(string keyName) : this(Named<FieldInfo>(keyName)) { }

    ConfigPrimarykeyCompare(FieldInfo keyField) : base(keyField.FieldType, keyField.GetValue, keyField.SetValue) { }
}

/// <summary>By the property with this name.</summary>
[UnusedByGame]
public class ConfigPrimarykeyPropertyCompare<T> : MemberCompare<T> where T : class, new()
{
    public ConfigPrimarykeyPropertyCompare(string keyName) : this(Named<PropertyInfo>(keyName)) { }

    ConfigPrimarykeyPropertyCompare(PropertyInfo keyField) : base(keyField.PropertyType, keyField.GetValue, keyField.SetValue) { }
}

/// <summary>By a field that holds a pair: the first number decides, the second breaks ties.</summary>
[UnusedByGame]
public class VectorComapre<T>(string keyName) : ConfigPrimarykeyCompare<T>(keyName) where T : class, new();

/// <summary>By the key that each record provides; the table creates the records for searching.</summary>
public class ConfigKeyCompareUsingKeyValue<T, TKey>(IRecordSearcher<T> searcher) : ConfigCompare<T> where T : class, IRecordKeyValue<TKey>
{
    public override int ICompareHandle(T x, T y) => KeyOrder<TKey>.Compare(x.GetValue(), y.GetValue());

    public override T SetkeySearch(object key) => searcher.GetKey(key);

    public override Array Keys(List<T> records) => records.Select(record => record.GetValue()).ToArray();
}

/// <summary>By a pair: the first number decides, the second breaks ties.</summary>
public class VectorCompareUsingKeyValue<T>(IRecordSearcher<T> searcher) : ConfigKeyCompareUsingKeyValue<T, Int2>(searcher)
    where T : class, IRecordKeyValue<Int2>;

/// <summary>By the field "stage", so that a record's own list can be searched by stage.</summary>
public class FixEventDataComparer<T> : IComparer<T> where T : class
{
    static readonly FieldInfo keyField = typeof(T).GetField("stage") ?? throw new MissingFieldException(typeof(T).Name, "stage");

    public int Compare(T? x, T? y) => KeyOrder.Compare(keyField.GetValue(x), keyField.GetValue(y));
}
