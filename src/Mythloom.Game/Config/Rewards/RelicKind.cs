namespace Mythloom.Game.Config;

/// <summary>How a relic treats its conditions and its stack.</summary>
public enum RelicKind
{
    /// <summary>Is used up by a battle even when its conditions fail. Each effect may have a condition of its own.</summary>
    ActiveEffectdWorldItemDataSO,

    /// <summary>Waits until its conditions hold, and is always as strong as its stack.</summary>
    WorldEffectDataSO,
}
