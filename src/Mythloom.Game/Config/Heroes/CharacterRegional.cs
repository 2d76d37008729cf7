namespace Mythloom.Game.Config;

/// <summary>The culture whose myths a hero comes from.</summary>
public enum CharacterRegional : byte
{
    None = 0,
    Aztec = 1,
    China = 2,
    Egypt = 3,
    Greek = 4,
    Mesopotamian = 5,
    Norse = 6,
    Japan = 7,
    Vietnam = 8,
}
