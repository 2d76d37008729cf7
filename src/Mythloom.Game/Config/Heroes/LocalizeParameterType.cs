namespace Mythloom.Game.Config;

/// <summary>Where an argument of a description comes from.</summary>
public enum LocalizeParameterType
{
    String = 0,
    CardName = 1,
    Cooldown = 2,
    Style = 3,
    LocalizeString = 4,
}
