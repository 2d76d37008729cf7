using System.Collections.Concurrent;
using System.Reflection;

namespace Mythloom.Game.Save;

/// <summary>Copies fields from one record to another of its type.</summary>
static class FieldCopy
{
    /// <summary>Also filled by the thread that reads the save in advance.</summary>
    static readonly ConcurrentDictionary<FieldInfo, Action<object, object>> Known = [], ForCheckpoints = [];
    static readonly ConcurrentDictionary<FieldInfo, bool> Special = [];

    /// <summary>The fields whose objects two records must not share.</summary>
    public static IEnumerable<FieldInfo> OwnedBy(Type record) =>
        record.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic).Where(field => !Cloner.IsPlain(field.FieldType));

    public static Action<object, object> Of(FieldInfo field) => Known.GetOrAdd(field, Make);

    /// <summary>Copies between the temporary copy of the save and the main one, which share what is never changed.</summary>
    public static Action<object, object> ForCheckpoint(FieldInfo field) =>
        ForCheckpoints.GetOrAdd(field, static field => field.IsDefined(typeof(ReplacedWholeAttribute)) ? Share(field) : Of(field));

    /// <summary>Whether the field specifies its own way of copying.</summary>
    public static bool IsSpecial(FieldInfo field) => Special.GetOrAdd(field, static field => field.IsDefined(typeof(CloneMethodAttribute)));

    static Action<object, object> Share(FieldInfo field) => (from, to) => field.SetValue(to, field.GetValue(from));

    static Action<object, object> Make(FieldInfo field)
    {
        var copy = Cloner.CopierOf(field);
        return (from, to) => field.SetValue(to, field.GetValue(from) is { } value ? copy(value) : null);
    }
}
