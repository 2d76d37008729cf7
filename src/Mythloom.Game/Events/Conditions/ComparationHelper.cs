using Mythloom.Game.Config;

namespace Mythloom.Game.Events;

/// <summary>Applies a comparison that a table names by number.</summary>
public static class ComparationHelper
{
    /// <summary>False for an unknown operation.</summary>
    public static bool Compare(float a, float b, ComparerOperation operation) => operation switch
    {
        ComparerOperation.Less_than => a < b,
        ComparerOperation.Equals_or_less_than => a <= b,
        ComparerOperation.Equals => a == b,
        ComparerOperation.Equals_or_greater_than => a >= b,
        ComparerOperation.Greater_than => a > b,
        _ => false,
    };
}
