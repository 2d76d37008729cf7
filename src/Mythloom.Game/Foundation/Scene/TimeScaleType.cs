namespace Mythloom.Game.Foundation;

/// <summary>Whether a motion follows the game's time scale.</summary>
public enum TimeScaleType { SCALED = 1, UNSCALED = 2 }
