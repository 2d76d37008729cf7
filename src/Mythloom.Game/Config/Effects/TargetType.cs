namespace Mythloom.Game.Config;

/// <summary>The side that an effect acts on, from the point of view of the unit that causes it.</summary>
public enum TargetType
{
    Both = 0,
    Self = 1,
    Enemy = 2,
}
