namespace Mythloom.Engine;

/// <summary>
/// Offers a method, field or property to the developer's console. A field or property is read without an argument and set with one. A member
/// that is not static acts on the one live instance of its class. What a method returns is printed.
/// </summary>
[AttributeUsage(AttributeTargets.Method | AttributeTargets.Field | AttributeTargets.Property, AllowMultiple = true)]
public sealed class ConsoleCommandAttribute(string name) : Attribute
{
    public string Name => name;
}
