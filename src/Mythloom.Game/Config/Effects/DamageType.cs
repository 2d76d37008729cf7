namespace Mythloom.Game.Config;

/// <summary>Whether damage meets Block first.</summary>
public enum DamageType
{
    Normal = 1,
    Pierce = 2,
}
