namespace Mythloom.Game.Foundation;

/// <summary>Whether a motion stands still with the game.</summary>
public enum TimeScaleType { SCALED = 1, UNSCALED = 2 }
