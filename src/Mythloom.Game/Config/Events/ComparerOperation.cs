namespace Mythloom.Game.Config;

/// <summary>How a world condition compares two numbers.</summary>
public enum ComparerOperation
{
    Less_than = 0,
    Equals_or_less_than = 1,
    Equals = 2,
    Equals_or_greater_than = 3,
    Greater_than = 4,
}
