namespace Mythloom.Engine;

/// <summary>
/// The game never uses this. It stays for tests, or because it has to exist, so don't improve it for the player's sake. Also applies to what only it uses.
/// </summary>
[AttributeUsage(Types | Members, Inherited = false)]
public sealed class UnusedByGameAttribute : Attribute
{
    const AttributeTargets Types = AttributeTargets.Class | AttributeTargets.Struct | AttributeTargets.Interface | AttributeTargets.Delegate;
    const AttributeTargets Members = AttributeTargets.Constructor | AttributeTargets.Method | AttributeTargets.Property | AttributeTargets.Event;
}
