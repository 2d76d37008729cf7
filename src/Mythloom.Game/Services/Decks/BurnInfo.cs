namespace Mythloom.Game.Services;

/// <summary>How many copies of a stack are burnt. A stack that is not chosen has all zeros.</summary>
public record struct BurnInfo(int Current, int ToBurn, int Max);
