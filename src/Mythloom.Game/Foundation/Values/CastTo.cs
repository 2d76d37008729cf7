using System.Runtime.CompilerServices;

namespace Mythloom.Game.Foundation;

/// <summary>Converts the position or id that a general pick found to the type that the caller wants, for example an enumeration.</summary>
public static class CastTo<T>
{
    static readonly bool IsNumber = typeof(T) == typeof(int) || typeof(T).IsEnum && Enum.GetUnderlyingType(typeof(T)) == typeof(int);

    /// <summary>Throws if the value is not a T and T is not an enumeration based on whole numbers.</summary>
    public static T From<S>(S value)
    {
        // Boxing would give the same result, but picks are very frequent.
        if (typeof(S) == typeof(int) && IsNumber) return Unsafe.As<S, T>(ref value);
        return (T)(object)value!;
    }
}

/// <summary>Conversions between an enumeration and numbers, created once for each enumeration.</summary>
[UnusedByGame]
public static class CastFrom<TEnum> where TEnum : struct, Enum
{
    public static readonly Func<TEnum, int> converter = value => value.GetHashCode();
    public static readonly Func<string, TEnum> convertFromString = EnumExtensions.Parse<TEnum>;
}
