using System.Collections;
using System.Globalization;
using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Mythloom.Game.Save;

/// <summary>
/// The two saved forms of data. A single root is written completely. A whole tree in one text leaves out null values and is read as far as possible: it comes
/// from elsewhere, and one invalid member must not make the rest unreadable. In both forms, a null keeps the constructor's value, because older games wrote
/// null where a record has a value today.
/// </summary>
static class SaveJson
{
    static readonly PlainFieldResolver Forms = new();
    static readonly JsonSerializer RootWriter = JsonSerializer.Create(Settings(NullValueHandling.Include));
    static readonly JsonSerializer RootReader = JsonSerializer.Create(Settings(NullValueHandling.Ignore));
    static readonly JsonSerializer Tree = JsonSerializer.Create(TreeSettings());

    public static string WriteRoot(object? value) => Write(RootWriter, value);

    public static object? ReadRoot(string text, Type type) => Read(RootReader, text, type);

    public static string WriteTree(object? value) => Write(Tree, value);

    public static T? ReadTree<T>(string text) => (T?)Read(Tree, text, typeof(T));

    /// <summary>Prepares the serialisation of a type and everything it contains, which would otherwise delay the frame that first writes it.</summary>
    public static void Learn(Type type, HashSet<Type> known)
    {
        if (!known.Add(type)) return;
        IEnumerable<Type?> parts = Forms.ResolveContract(type) switch
        {
            JsonObjectContract record => record.Properties.Where(member => !member.Ignored).Select(member => member.PropertyType),
            JsonArrayContract list => [list.CollectionItemType],
            JsonDictionaryContract table => [table.DictionaryValueType],
            _ => [],
        };
        foreach (var part in parts.OfType<Type>()) Learn(part, known);
    }

    static JsonSerializerSettings Settings(NullValueHandling nulls) => new()
    {
        NullValueHandling = nulls,
        // Values set by a constructor are defaults, to be replaced and not added to.
        ObjectCreationHandling = ObjectCreationHandling.Replace,
        // Text that looks like a date must stay text.
        DateParseHandling = DateParseHandling.None,
        ContractResolver = Forms,
    };

    static JsonSerializerSettings TreeSettings()
    {
        var settings = Settings(NullValueHandling.Ignore);
        settings.ReferenceLoopHandling = ReferenceLoopHandling.Ignore;
        settings.Error = ErrorHandler;
        return settings;
    }

    static void ErrorHandler(object? sender, Newtonsoft.Json.Serialization.ErrorEventArgs e)
    {
        Log.Error($"Left out {e.ErrorContext.Path} of {e.CurrentObject?.GetType().Name}: {e.ErrorContext.Error.Message}");
        e.ErrorContext.Handled = true;
    }

    static string Write(JsonSerializer serializer, object? value)
    {
        using var text = new StringWriter(CultureInfo.InvariantCulture);
        serializer.Serialize(text, value);
        return text.ToString();
    }

    static object? Read(JsonSerializer serializer, string text, Type type)
    {
        using var reader = new JsonTextReader(new StringReader(text));
        return serializer.Deserialize(reader, type);
    }

    /// <summary>
    /// Sets fields by plain reflection. Compiling a setter for each of them would take most of the time in which a save is loaded. Lists and dictionaries lose
    /// their null entries, which only a damaged save has; empty places exist in arrays alone.
    /// </summary>
    sealed class PlainFieldResolver : DefaultContractResolver
    {
        protected override IValueProvider CreateMemberValueProvider(MemberInfo member) => new ReflectionValueProvider(member);

        protected override JsonArrayContract CreateArrayContract(Type objectType)
        {
            var contract = base.CreateArrayContract(objectType);
            if (!objectType.IsArray && objectType.IsAssignableTo(typeof(IList)) && contract.CollectionItemType is { IsValueType: false })
                contract.OnDeserializedCallbacks.Add(static (list, _) => DropNulls((IList)list));
            return contract;
        }

        protected override JsonDictionaryContract CreateDictionaryContract(Type objectType)
        {
            var contract = base.CreateDictionaryContract(objectType);
            if (objectType.IsAssignableTo(typeof(IDictionary)) && contract.DictionaryValueType is { IsValueType: false })
                contract.OnDeserializedCallbacks.Add(static (table, _) => DropNulls((IDictionary)table));
            return contract;
        }

        static void DropNulls(IList list)
        {
            for (int i = list.Count - 1; i >= 0; i--)
                if (list[i] is null) list.RemoveAt(i);
        }

        static void DropNulls(IDictionary table)
        {
            List<object>? empty = null;
            foreach (DictionaryEntry entry in table)
                if (entry.Value is null) (empty ??= []).Add(entry.Key);
            empty?.ForEach(table.Remove);
        }
    }
}
