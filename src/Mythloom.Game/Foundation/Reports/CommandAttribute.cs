namespace Mythloom.Game.Foundation;

/// <summary>Makes a method or static field a command of the developers' console. Normal play never uses this name.</summary>
[AttributeUsage(AttributeTargets.Method | AttributeTargets.Field | AttributeTargets.Property)]
public sealed class CommandAttribute(string name) : Attribute
{
    /// <summary>The name as it is typed.</summary>
    public string Name { get; } = name;
}
