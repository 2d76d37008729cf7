using System.Reflection;

namespace Mythloom.Game.Foundation;

/// <summary>A way to copy the value of a field that names it, in place of the general one.</summary>
public abstract class CloneMethod
{
    public abstract object Clone(object o);
}

[AttributeUsage(AttributeTargets.Field)]
public class CloneMethodAttribute(Type method) : Attribute
{
    /// <summary>The <see cref="CloneMethod"/> to use.</summary>
    public Type Method { get; set; } = method;
}

[UnusedByGame]
public static class AttributeExtensions
{
    /// <summary>The value that the selector reads from the type's attribute, which may be inherited; the default if there is none.</summary>
    public static TValue? GetAttributeValue<TAttribute, TValue>(this Type type, Func<TAttribute, TValue> valueSelector) where TAttribute : Attribute =>
        type.GetCustomAttributes<TAttribute>(true).FirstOrDefault() is { } attribute ? valueSelector(attribute) : default;
}
