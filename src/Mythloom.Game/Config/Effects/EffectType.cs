namespace Mythloom.Game.Config;

/// <summary>Whether a number counts as it is or as a share.</summary>
public enum EffectType
{
    Flat = 1,
    Percent = 2,
}
