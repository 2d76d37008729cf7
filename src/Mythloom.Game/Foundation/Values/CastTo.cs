using System.Runtime.CompilerServices;

namespace Mythloom.Game.Foundation;

/// <summary>Turns the position or id that a general pick found into what the caller asked for, an enumeration for example.</summary>
public static class CastTo<T>
{
    static readonly bool IsNumber = typeof(T) == typeof(int) || typeof(T).IsEnum && Enum.GetUnderlyingType(typeof(T)) == typeof(int);

    /// <summary>Throws when the value is no T and T no enumeration of whole numbers.</summary>
    public static T From<S>(S value)
    {
        // Boxing gives the same, but picks happen by the thousand.
        if (typeof(S) == typeof(int) && IsNumber) return Unsafe.As<S, T>(ref value);
        return (T)(object)value!;
    }
}

/// <summary>Ways out of an enumeration and into it, made once for each.</summary>
public static class CastFrom<TEnum> where TEnum : struct, Enum
{
    public static readonly Func<TEnum, int> converter = value => value.GetHashCode();
    public static readonly Func<string, TEnum> convertFromString = EnumExtensions.Parse<TEnum>;
}
