namespace Mythloom.Game.Save;

/// <summary>
/// Marks what a copy of a record still shares with its source: a change made through one shows in the other. Saves and screens rely on
/// it where it stands; give it to no new field.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class SharedByCopiesAttribute : Attribute
{
    /// <summary>The copy has a dictionary of its own, only the entries in it are shared.</summary>
    public bool OnlyEntries { get; init; }
}
