namespace Mythloom.Game.Config;

/// <summary>Whether a life-time step takes one stack or all of them.</summary>
public enum EffectAutoUpdateLifetimeMode
{
    Single = 0,
    All = 1,
}
