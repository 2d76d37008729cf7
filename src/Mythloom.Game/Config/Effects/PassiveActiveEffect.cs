namespace Mythloom.Game.Config;

/// <summary>What a passive triggers.</summary>
public enum PassiveActiveEffect
{
    ActiveExecter = 1,
    ActivePassive = 2,
    ActiveBuff = 3,
}
