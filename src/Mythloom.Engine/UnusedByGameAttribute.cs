namespace Mythloom.Engine;

/// <summary>
/// Marks what the game never uses, with all that only it uses: it serves tests, or has to exist, and the player gains nothing from changes to it.
/// </summary>
[AttributeUsage(Types | Members, Inherited = false)]
public sealed class UnusedByGameAttribute : Attribute
{
    const AttributeTargets Types = AttributeTargets.Class | AttributeTargets.Struct | AttributeTargets.Interface | AttributeTargets.Delegate;
    const AttributeTargets Members = AttributeTargets.Constructor | AttributeTargets.Method | AttributeTargets.Property | AttributeTargets.Event;
}
