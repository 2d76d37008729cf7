namespace Mythloom.Game.Foundation;

/// <summary>Names an operation or a static field for the developers' console. Nothing in normal play finds it by this name.</summary>
[AttributeUsage(AttributeTargets.Method | AttributeTargets.Field | AttributeTargets.Property)]
public sealed class CommandAttribute(string name) : Attribute
{
    /// <summary>As it is typed.</summary>
    public string Name { get; } = name;
}
