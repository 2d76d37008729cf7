namespace Mythloom.Game.Heroes;

/// <summary>The outcome of a change to a hero's class slots. A refused change leaves them as they were.</summary>
public enum ClassChange { Done, CannotRemoveMain, CannotSwapMain }
