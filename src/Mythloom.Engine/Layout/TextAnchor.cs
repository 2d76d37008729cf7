namespace Mythloom.Engine;

/// <summary>Nine places, numbered row by row from the upper left.</summary>
public enum TextAnchor { UpperLeft, UpperCenter, UpperRight, MiddleLeft, MiddleCenter, MiddleRight, LowerLeft, LowerCenter, LowerRight }
