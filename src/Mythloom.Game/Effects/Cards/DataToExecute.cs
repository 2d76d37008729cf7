using Mythloom.Game.Config;

namespace Mythloom.Game.Effects;

/// <summary>A step about to be queued, with the number of times that results from the energy spent.</summary>
public readonly struct DataToExecute(ExecuterTargetData executeData, int strengthMul, bool isUsingXCost)
{
    public readonly ExecuterTargetData executeData = executeData;
    public readonly int strengthMul = strengthMul;
    public readonly bool isUsingXCost = isUsingXCost;
}
