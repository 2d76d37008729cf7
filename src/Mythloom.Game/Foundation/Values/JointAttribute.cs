namespace Mythloom.Game.Foundation;

/// <summary>
/// Marks a static property through which a lower room asks a higher one. It has no default: it is set in <c>Joints.cs</c>, and a test
/// fails while it is null.
/// </summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class JointAttribute : Attribute;
