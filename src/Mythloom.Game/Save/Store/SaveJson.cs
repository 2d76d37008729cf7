using System.Globalization;
using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Mythloom.Game.Save;

/// <summary>
/// The two saved forms of data. A root alone is written with everything, so that null stays null. A whole tree in one text leaves out what
/// is null and is read as far as it can be: it comes from elsewhere, and one bad member must not cost the rest.
/// </summary>
static class SaveJson
{
    static readonly QuickToLearn Forms = new();
    static readonly JsonSerializer Root = JsonSerializer.Create(Settings());
    static readonly JsonSerializer Tree = JsonSerializer.Create(TreeSettings());

    public static string WriteRoot(object? value) => Write(Root, value);

    public static object? ReadRoot(string text, Type type) => Read(Root, text, type);

    public static string WriteTree(object? value) => Write(Tree, value);

    public static T? ReadTree<T>(string text) => (T?)Read(Tree, text, typeof(T));

    static JsonSerializerSettings Settings() => new()
    {
        // What a constructor filled in is a default, to be replaced and not added to.
        ObjectCreationHandling = ObjectCreationHandling.Replace,
        // A text that looks like a date stays a text.
        DateParseHandling = DateParseHandling.None,
        ContractResolver = Forms,
    };

    static JsonSerializerSettings TreeSettings()
    {
        var settings = Settings();
        settings.NullValueHandling = NullValueHandling.Ignore;
        settings.ReferenceLoopHandling = ReferenceLoopHandling.Ignore;
        settings.Error = SkipMember;
        return settings;
    }

    static void SkipMember(object? sender, Newtonsoft.Json.Serialization.ErrorEventArgs e)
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

    /// <summary>Sets fields plainly. Compiling a setter for each of them would take most of the time in which a save is loaded.</summary>
    sealed class QuickToLearn : DefaultContractResolver
    {
        protected override IValueProvider CreateMemberValueProvider(MemberInfo member) => new ReflectionValueProvider(member);
    }
}
