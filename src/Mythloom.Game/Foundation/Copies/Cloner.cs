using System.Diagnostics.CodeAnalysis;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Mythloom.Game.Foundation;

/// <summary>
/// Deep copies of saved data, which share nothing that can change. Data must be a tree: what is reached twice is copied twice, and a cycle cannot be copied.
/// </summary>
public static class Cloner
{
    static readonly Dictionary<FieldInfo, Func<object, object?>> Methods = [];
    static readonly Dictionary<Type, Copier> Copiers = [];
    static Copier? _latest;

    /// <summary>
    /// Records that are <see cref="ICloneable"/> copy themselves, lists, arrays and dictionaries are copied element by element, anything
    /// else field by field. What can't be copied so is logged and goes through JSON.
    /// </summary>
    public static object? Process(object? obj) => obj is null or string or ValueType ? obj : Copy(obj, ref _latest);

    public static T? DeepClone<T>(object? o) => o is null ? default : (T?)Process(o);

    /// <summary>Copies the value of a field the way that the field names, if it names one.</summary>
    public static T? DeepClone<T>(object? o, FieldInfo fieldInfo)
    {
        if (o is null) return default;
        if (!Methods.TryGetValue(fieldInfo, out var copy)) Methods[fieldInfo] = copy = CopierOf(fieldInfo);
        return (T?)copy(o);
    }

    /// <summary>As <see cref="DeepClone{T}(object?, FieldInfo)"/>, for a field whose values are copied again and again.</summary>
    public static Func<object, object?> CopierOf(FieldInfo field)
    {
        if (field.GetCustomAttribute<CloneMethodAttribute>() is { } named) return ((CloneMethod)Activator.CreateInstance(named.Method)!).Clone;
        // Nothing in such a collection can lead back to it, or be of another type than the field says.
        if (IsCollectionOfPlain(field.FieldType)) return MakeCopier(field.FieldType);
        Copier? latest = null;
        return value => value is string or ValueType ? value : Copy(value, ref latest);
    }

    /// <summary>Null, and a line in the log, if the record fails to copy itself.</summary>
    [UnusedByGame]
    public static T? DirectClone<T>(T? from) where T : class, ICloneable
    {
        try
        {
            return (T?)from?.Clone();
        }
        catch (Exception failure)
        {
            Log.Error($"DirectClone {failure.Message}");
            return null;
        }
    }

    [return: NotNullIfNotNull(nameof(list))]
    public static List<T>? SafeClone<T>(this List<T>? list) where T : struct => list is null ? null : [.. list];

    [UnusedByGame]
    [return: NotNullIfNotNull(nameof(from))]
    public static T[]? SafeClone<T>(this T[]? from) where T : struct => from is null ? null : [.. from];

    [UnusedByGame]
    [return: NotNullIfNotNull(nameof(dic))]
    public static Dictionary<TKey, T>? SafeClone<TKey, T>(this Dictionary<TKey, T>? dic) where TKey : notnull where T : struct => dic is null ? null : new(dic);

    [return: NotNullIfNotNull(nameof(list))]
    public static List<T>? SafeClone<T>(this List<T>? list, Func<T, T> cloner) where T : class? => list?.ConvertAll(item => cloner(item));

    [return: NotNullIfNotNull(nameof(from))]
    public static T[]? SafeClone<T>(this T[]? from, Func<T, T> cloner) where T : class? => from is null ? null : Array.ConvertAll(from, item => cloner(item));

    [UnusedByGame]
    [return: NotNullIfNotNull(nameof(dic))]
    public static Dictionary<TKey, T>? SafeClone<TKey, T>(this Dictionary<TKey, T>? dic, Func<T, T> cloner) where TKey : notnull where T : class? =>
        dic is null ? null : CopyValues(dic, null, cloner.Invoke);

    /// <summary>Unlike the other copies of dictionaries, this one keeps the comparer of the keys.</summary>
    [UnusedByGame]
    public static Dictionary<TKey, TValue> CloneDictionaryCloningValues<TKey, TValue>(Dictionary<TKey, TValue> dictionary) where TKey : notnull =>
        CopyValues(dictionary, dictionary.Comparer, value => DeepClone<TValue>(value)!);

    [UnusedByGame]
    public static bool IsDictionary(object? o) => o is not null && IsDictionary(o.GetType());

    [UnusedByGame]
    public static bool IsList(object? o) => o is not null && IsList(o.GetType());

    public static bool IsDictionary(Type t) => t.IsConstructedGenericType && t.GetGenericTypeDefinition() == typeof(Dictionary<,>);

    public static bool IsList(Type t) => t.IsConstructedGenericType && t.GetGenericTypeDefinition() == typeof(List<>);

    internal static bool IsPlain(Type type) => type.IsValueType || type == typeof(string);

    static bool IsCollectionOfPlain(Type type) =>
        type.IsSZArray ? IsPlain(type.GetElementType()!) : (IsList(type) || IsDictionary(type)) && IsPlain(type.GetGenericArguments()[^1]);

    /// <param name="latest">The copier that the caller used last. Most callers only copy one type, which saves the lookup.</param>
    static object? Copy(object source, ref Copier? latest)
    {
        var type = source.GetType();
        RuntimeHelpers.EnsureSufficientExecutionStack();
        try
        {
            var copier = latest;
            if (!ReferenceEquals(copier?.Type, type) && !Copiers.TryGetValue(type, out copier)) Copiers[type] = copier = new(type, MakeCopier(type));
            latest = copier;
            return copier.Copy(source);
        }
        catch (Exception failure) when (failure is not InsufficientExecutionStackException)
        {
            Log.Error($"Cannot clone object type {type.FullName} message: {failure.Message}");
            return UtilitiesFunction.CloneJson(source);
        }
    }

    static Func<object, object> MakeCopier(Type type)
    {
        if (type.IsSZArray) return Generic(nameof(CopyArray), type.GetElementType()!);
        if (typeof(ICloneable).IsAssignableFrom(type) && !type.IsArray) return source => ((ICloneable)source).Clone();
        if (IsDictionary(type)) return Generic(nameof(CopyDictionary), type.GetGenericArguments());
        if (IsList(type)) return Generic(nameof(CopyList), type.GetGenericArguments());

        FieldInfo[] fields = [.. FieldsOf(type)];
        return source => CopyFields(source, type, fields);
    }

    static Func<object, object> Generic(string name, params Type[] types) =>
        typeof(Cloner).GetMethod(name, BindingFlags.Static | BindingFlags.NonPublic)!.MakeGenericMethod(types).CreateDelegate<Func<object, object>>();

    static object CopyArray<T>(object source) => IsPlain(typeof(T)) ? ((T[])source).Clone() : Array.ConvertAll((T[])source, Elements<T>.Copy);

    static object CopyList<T>(object source) => IsPlain(typeof(T)) ? new List<T>((List<T>)source) : ((List<T>)source).ConvertAll(Elements<T>.Copy);

    static object CopyDictionary<TKey, TValue>(object source) where TKey : notnull
    {
        var dictionary = (Dictionary<TKey, TValue>)source;
        return IsPlain(typeof(TValue)) ? new Dictionary<TKey, TValue>(dictionary) : CopyValues(dictionary, null, Elements<TValue>.Copy);
    }

    static Dictionary<TKey, T> CopyValues<TKey, T>(Dictionary<TKey, T> source, IEqualityComparer<TKey>? comparer, Converter<T, T> cloner) where TKey : notnull
    {
        Dictionary<TKey, T> copy = new(source.Count, comparer);
        foreach (var (key, value) in source) copy.Add(key, cloner(value));
        return copy;
    }

    static IEnumerable<FieldInfo> FieldsOf(Type? type)
    {
        // Reflection finds private fields of a base class only through that class.
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        for (; type is not null; type = type.BaseType)
        {
            foreach (var field in type.GetFields(own)) yield return field;
        }
    }

    static object CopyFields(object source, Type type, FieldInfo[] fields)
    {
        object copy = Activator.CreateInstance(type, nonPublic: true)!;
        foreach (var field in fields)
        {
            // An absent value leaves what the constructor set.
            if (field.GetValue(source) is { } value) field.SetValue(copy, DeepClone<object>(value, field));
        }
        return copy;
    }

    sealed record Copier(Type Type, Func<object, object> Copy);

    /// <summary>How a collection copies its elements. Where they can be of one type only, that type need not be looked up for each.</summary>
    static class Elements<T>
    {
        public static readonly Converter<T, T> Copy = typeof(T).IsSealed && typeof(ICloneable).IsAssignableFrom(typeof(T)) && !typeof(T).IsArray
            ? static item => item is null ? item : (T)((ICloneable)item).Clone()
            : static item => (T)Process(item)!;
    }
}
