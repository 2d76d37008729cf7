namespace Mythloom.Game.Save;

/// <summary>
/// Reading and writing by path. A plain path leads through fields; a <c>key</c> names an entry of the dictionary there, which is stored under "K_" + its text;
/// a generic path has keys and indexes as separate steps. <c>GetData</c> returns a copy, <c>GetRefData</c> the stored object. Missing values are read as the
/// type's default, so use a <c>T?</c> where a value can be missing.
/// </summary>
public static partial class DataAPIController
{
    /// <summary>Increases with every write, so that a copy of part of the save can detect that it may be outdated.</summary>
    public static long Revision { get; private set; }

    public static T GetData<T>(string dataPath) => Model.Read<T>(dataPath, isGetClone: true);

    public static T GetData<T>(string dataPath, object key) => Model.ReadByRawKey<T>(dataPath, StringUtility.ToKey(key), isGetClone: true);

    /// <summary>The default is only used for records: a missing number is 0.</summary>
    [UnusedByGame]
    public static T GetData<T>(string dataPath, object key, T defaultValue) => GetData<T?>(dataPath, key) ?? defaultValue;

    public static T GetRefData<T>(string dataPath) => Model.Read<T>(dataPath, isGetClone: false);

    public static T GetRefData<T>(string dataPath, object key) => Model.ReadByRawKey<T>(dataPath, StringUtility.ToKey(key), isGetClone: false);

    public static T GetDataArray<T>(string dataPath, int index) => Model.ReadArray<T>(dataPath, index, isGetClone: true);

    public static T GetDataByGenericPath<T>(string dataPath) => Model.ReadGenericPath<T>(dataPath, isGetClone: true);

    public static T GetDataByRawKey<T, T2>(string dataPath, T2 key) where T2 : notnull => Model.ReadByRawKey<T>(dataPath, key, isGetClone: true);

    [UnusedByGame]
    public static bool TryGetData<T>(string dataPath, out T dataOut) => Model.TryRead(dataPath, isGetClone: true, out dataOut);

    public static bool TryGetData<T>(string dataPath, object key, out T dataOut) =>
        Model.TryReadByRawKey(dataPath, StringUtility.ToKey(key), isGetClone: true, out dataOut);

    public static bool TryGetRefData<T>(string dataPath, object key, out T dataOut) =>
        Model.TryReadByRawKey(dataPath, StringUtility.ToKey(key), isGetClone: false, out dataOut);

    /// <summary>Also true if only the last step does not exist.</summary>
    [UnusedByGame]
    public static bool TryGetDataByGenericPath<T>(string dataPath, out T dataOut) => Model.TryReadGenericPath(dataPath, isGetClone: true, out dataOut);

    [UnusedByGame]
    public static bool TryGetDataByRawKey<T, T2>(string dataPath, T2 key, out T dataOut) where T2 : notnull =>
        Model.TryReadByRawKey(dataPath, key, isGetClone: true, out dataOut);

    public static bool IsHasData<T>(string path) => GetRefData<T>(path) is not null;

    /// <summary>Passes on the stored elements of a list, the values of a dictionary, or a single value.</summary>
    public static void QueryData<T>(string dataPath, Action<T> summer) => Model.QueryData(dataPath, summer);

    /// <summary>Stores the object itself, not a copy: later changes to it change the save.</summary>
    public static void SetData<T>(T data, string dataPath) => Writing().UpdateData(dataPath, data);

    public static void SetData<T>(T data, string dataPath, object key) => Writing().UpdateDataByRawKey(dataPath, StringUtility.ToKey(key), data);

    /// <summary>For values that must survive a lost battle.</summary>
    [UnusedByGame]
    public static void ForceSetData<T>(T data, string dataPath) => Writing().ForceUpdateData(dataPath, data);

    public static void ForceSetData<T>(T data, string dataPath, object key) => Writing().ForceUpdateDataByRawKey(dataPath, StringUtility.ToKey(key), data);

    /// <summary>An index after the last element, or below 0, appends to a list. False if there is no such element.</summary>
    public static bool SetDataArray<T>(T data, string dataPath, int index) => Writing().UpdateDataArray(dataPath, index, data);

    public static void SetDataByRawKey<T>(T data, string dataPath, object key) => Writing().UpdateDataByRawKey(dataPath, key, data);

    public static void UpdateDataByGenericPath<T>(T data, string dataPath) => Writing().UpdateDataByGenericPath(dataPath, data);

    /// <summary>Reports that a stored object was changed in place, so that it is saved. It raises no change event.</summary>
    public static void SetRefData(string dataPath, object? node = null, Action? callback = null)
    {
        Revision++;
        Model.UpdateRefData(dataPath);
        callback?.Invoke();
    }

    [UnusedByGame]
    public static bool RemoveDataArrayByIndex<T>(string dataPath, int index) => Writing().RemoveArrayIndex(dataPath, index);

    /// <summary>Removes the first equal element; false if there is none.</summary>
    public static bool RemoveDataArrayByValue<T>(string dataPath, T value) => Writing().RemoveArrayValue(dataPath, value);

    /// <summary>Also true if there was no such entry.</summary>
    public static bool RemoveDictionaryDataByKey<T>(string dataPath, object key) => Writing().RemoveDataByRawKey(dataPath, StringUtility.ToKey(key));

    public static bool RemoveDictionaryDataByRawKey(string dataPath, object key) => Writing().RemoveDataByRawKey(dataPath, key);

    static DataBaseLocal Writing()
    {
        isDirty = true;
        Revision++;
        return Model;
    }
}
