namespace Mythloom.Game.Config;

/// <summary>Whether Block absorbs the damage first.</summary>
public enum DamageType
{
    Normal = 1,
    Pierce = 2,
}
