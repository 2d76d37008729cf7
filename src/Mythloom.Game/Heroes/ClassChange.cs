namespace Mythloom.Game.Heroes;

/// <summary>The result of a change to a hero's class slots. All but Done leave the slots unchanged.</summary>
public enum ClassChange { Done, CannotRemoveMain, CannotSwapMain }
