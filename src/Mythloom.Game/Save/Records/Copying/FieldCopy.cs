using System.Reflection;

namespace Mythloom.Game.Save;

/// <summary>
/// Copies fields from one record to another of its type. What a field needs is found out once: the end of a battle copies most of the
/// save.
/// </summary>
static class FieldCopy
{
    /// <summary>Copies what a record owns, which is all that must not stay the same object in two records.</summary>
    public static Action<object, object>[] OfOwned(Type record) =>
        [.. record.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic).Where(field => !Cloner.IsPlain(field.FieldType)).Select(Of)];

    public static Action<object, object> Of(FieldInfo field)
    {
        Func<object?, object?> copy = field.GetCustomAttribute<SharedByCopiesAttribute>() switch
        {
            null => Cloner.Process,
            { OnlyEntries: true } => value => value is null ? null : Activator.CreateInstance(field.FieldType, value),
            _ => value => value,
        };
        return (from, to) => field.SetValue(to, copy(field.GetValue(from)));
    }
}
