namespace Mythloom.Game.Combat;

/// <summary>A number of a unit that effects change for a while.</summary>
public sealed class CharacterStat;
