using System.Reflection;

namespace Mythloom.Game.Save;

/// <summary>Copies fields from one record to another of its type.</summary>
static class FieldCopy
{
    /// <summary>What must not stay the same object in two records.</summary>
    public static IEnumerable<FieldInfo> OwnedBy(Type record) =>
        record.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic).Where(field => !Cloner.IsPlain(field.FieldType));

    public static Action<object, object> Of(FieldInfo field)
    {
        var copy = Cloner.CopierOf(field);
        return (from, to) => field.SetValue(to, field.GetValue(from) is { } value ? copy(value) : null);
    }
}
