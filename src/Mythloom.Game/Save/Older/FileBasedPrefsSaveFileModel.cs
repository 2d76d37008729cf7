namespace Mythloom.Game.Save;

/// <summary>What the file holds: entries of four kinds, each under its own keys.</summary>
public sealed class FileBasedPrefsSaveFileModel
{
    public Entries<string> StringData = [];
    public Entries<int> IntData = [];
    public Entries<float> FloatData = [];
    public Entries<bool> BoolData = [];

    public bool HasKey(string key) => StringData.Has(key) || IntData.Has(key) || FloatData.Has(key) || BoolData.Has(key);

    /// <summary>Whether there is an entry of this key and of the value's kind.</summary>
    [UnusedByGame]
    public bool HasKeyFromObject(string key, object? value) => value switch
    {
        string => StringData.Has(key),
        int => IntData.Has(key),
        float => FloatData.Has(key),
        bool => BoolData.Has(key),
        _ => false,
    };

    /// <summary>The entry of the default's kind, else the default.</summary>
    public object? GetValueFromKey(string key, object? defaultValue) => defaultValue switch
    {
        string text => StringData.Get(key, text),
        int whole => IntData.Get(key, whole),
        float number => FloatData.Get(key, number),
        bool flag => BoolData.Get(key, flag),
        _ => defaultValue,
    };

    /// <summary>A value of any other than the four kinds is not stored.</summary>
    public void UpdateOrAddData(string key, object? value)
    {
        if (value is string text) StringData.Set(key, text);
        else if (value is int whole) IntData.Set(key, whole);
        else if (value is float number) FloatData.Set(key, number);
        else if (value is bool flag) BoolData.Set(key, flag);
    }

    public void DeleteKey(string key)
    {
        StringData.Delete(key);
        IntData.Delete(key);
        FloatData.Delete(key);
        BoolData.Delete(key);
    }

    public sealed class Entries<T> : List<Entry<T>>
    {
        public bool Has(string key) => Exists(entry => entry.Key == key);

        public T Get(string key, T missing) => Find(entry => entry.Key == key) is { } entry ? entry.Value : missing;

        public void Set(string key, T value)
        {
            if (FindIndex(entry => entry.Key == key) is >= 0 and int at) this[at] = new(key, value);
            else Add(new(key, value));
        }

        public void Delete(string key) => RemoveAll(entry => entry.Key == key);
    }

    public sealed record Entry<T>(string Key, T Value);
}
