namespace Mythloom.Game.Config;

/// <summary>The side an effect acts on, seen from whoever causes it.</summary>
public enum TargetType
{
    Both = 0,
    Self = 1,
    Enemy = 2,
}
