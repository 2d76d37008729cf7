namespace Mythloom.Game.Combat;

/// <summary>One side of a battle.</summary>
public interface IUnit;
