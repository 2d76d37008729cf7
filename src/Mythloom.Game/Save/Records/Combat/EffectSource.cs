namespace Mythloom.Game.Save;

/// <summary>The sources that gave an effect to its owner. The effect stays until its last source is removed.</summary>
[Flags]
public enum EffectSource
{
    General = 2,
    CharacterEffect = 4,
    FormEffect = 8,
    AdditionalEffect = 16,
    Cursed = 32,
    ClassEffect = 64,
    RelicEffect = 128,
    UniqueForm = 256,
}
