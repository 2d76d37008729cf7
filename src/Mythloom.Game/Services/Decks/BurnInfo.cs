namespace Mythloom.Game.Services;

/// <summary>How many copies of a stack are burnt. All values are zero if the stack is not selected.</summary>
public record struct BurnInfo(int Current, int ToBurn, int Max);
