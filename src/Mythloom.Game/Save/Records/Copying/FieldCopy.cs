using System.Reflection;

namespace Mythloom.Game.Save;

/// <summary>Copies fields from one record to another of its type.</summary>
static class FieldCopy
{
    /// <summary>Copies what a record owns, which is all that must not stay the same object in two records.</summary>
    public static Action<object, object>[] OfOwned(Type record) =>
        [.. record.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic).Where(field => !Cloner.IsPlain(field.FieldType)).Select(Of)];

    public static Action<object, object> Of(FieldInfo field)
    {
        var copy = Cloner.CopierOf(field);
        return (from, to) => field.SetValue(to, field.GetValue(from) is { } value ? copy(value) : null);
    }
}
