using System.Linq.Expressions;
using System.Reflection;

namespace Mythloom.Game.Save;

/// <summary>
/// Copies records of one type. The way is worked out from the fields on first use and compiled, so that no field can be forgotten and the
/// end of a battle, which copies most of the save, stays fast.
/// </summary>
static class RecordCopier<T> where T : class
{
    public static readonly Func<T, T> Copy = MakeCopy();

    /// <summary>Copies one field from the first record to the second.</summary>
    public static Action<T, T> ForField(FieldInfo field)
    {
        var from = Expression.Parameter(typeof(T));
        var to = Expression.Parameter(typeof(T));
        return Expression.Lambda<Action<T, T>>(Carry(field, from, to), from, to).Compile();
    }

    static Func<T, T> MakeCopy()
    {
        var source = Expression.Parameter(typeof(T));
        var copy = Expression.Variable(typeof(T));
        var shallow = typeof(object).GetMethod(nameof(MemberwiseClone), BindingFlags.Instance | BindingFlags.NonPublic)!;
        var owned = typeof(T).GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic).Where(field => !IsPlain(field.FieldType));
        return Expression.Lambda<Func<T, T>>(
            Expression.Block([copy],
            [
                Expression.Assign(copy, Expression.Convert(Expression.Call(source, shallow), typeof(T))),
                .. owned.Select(field => Carry(field, source, copy)),
                copy,
            ]), source).Compile();
    }

    static bool IsPlain(Type type) => type.IsValueType || type == typeof(string);

    static Expression Carry(FieldInfo field, Expression from, Expression to)
    {
        var value = Expression.Field(from, field);
        Expression copied = (IsPlain(field.FieldType), field.GetCustomAttribute<SharedByCopiesAttribute>()) switch
        {
            (true, _) or (_, { OnlyEntries: false }) => value,
            (_, null) => Expression.Call(typeof(Cloner), nameof(Cloner.DeepClone), [field.FieldType], value),
            _ => Expression.Call(typeof(RecordCopier<T>), nameof(SameEntries), field.FieldType.GenericTypeArguments, value),
        };
        return Expression.Assign(Expression.Field(to, field), copied);
    }

    static Dictionary<TKey, TValue>? SameEntries<TKey, TValue>(Dictionary<TKey, TValue>? source) where TKey : notnull => source is null ? null : new(source);
}
