namespace Mythloom.Game.Save;

/// <summary>Changes to whole lists and dictionaries. They are always written back as a whole, even if nothing changed.</summary>
public static partial class DataAPIController
{
    public static void AddToList<T>(T value, string path, bool isAllowDupElement) => AddListToList([value], path, isAllowDupElement);

    public static void AddListToList<T>(List<T> value, string path, bool isAllowDupElement)
    {
        var list = GetData<List<T>>(path);
        foreach (var element in value)
            if (isAllowDupElement || !list.Contains(element)) list.Add(element);
        SetData(list, path);
    }

    [UnusedByGame]
    public static void RemoveListFromList<T>(List<T> value, string path)
    {
        var list = GetData<List<T>>(path);
        foreach (var element in value) list.Remove(element);
        SetData(list, path);
    }

    [UnusedByGame]
    public static void AddDic<T>(T value, string dataPath, object key)
    {
        var dictionary = GetData<Dictionary<string, T>>(dataPath);
        dictionary[StringUtility.ToKey(key)] = value;
        SetData(dictionary, dataPath);
    }

    [UnusedByGame]
    public static void RemoveDic<T>(string dataPath, object key)
    {
        var dictionary = GetData<Dictionary<string, T>>(dataPath);
        dictionary.Remove(StringUtility.ToKey(key));
        SetData(dictionary, dataPath);
    }

    /// <summary>Removes the first equal element and returns how many are left.</summary>
    [UnusedByGame]
    public static int RemoveFromList<T>(T value, string path)
    {
        RemoveDataArrayByValue(path, value);
        int left = 0;
        QueryData<T>(path, _ => left++);
        return left;
    }
}
