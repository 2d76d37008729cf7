namespace Mythloom.Game.Config;

/// <summary>How a relic treats its conditions and its stack.</summary>
public enum RelicKind
{
    /// <summary>Used up by a battle even if its conditions are not met. Each effect can have a separate condition.</summary>
    ActiveEffectdWorldItemDataSO,

    /// <summary>Only used when its conditions are met. Its strength is always that of its stack.</summary>
    WorldEffectDataSO,
}
