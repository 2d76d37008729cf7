namespace Mythloom.Game.Combat;

/// <summary>One change to a <see cref="CharacterStat"/>.</summary>
public sealed class StatModifier;
