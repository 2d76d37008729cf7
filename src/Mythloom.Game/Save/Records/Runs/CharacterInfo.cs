namespace Mythloom.Game.Save;

/// <summary>The hero of a run and the skill slots.</summary>
public sealed class CharacterInfo : SaveRecord<CharacterInfo>
{
    public int id;
    public ClassData?[] classData = new ClassData?[4];
}

/// <summary>The hero's attributes at the start of each battle.</summary>
public sealed class CharacterAttribute : SaveRecord<CharacterAttribute>
{
    public Dictionary<string, float> soulStat = [];
    public int initMana;
    public int initEarthEssence;

    /// <summary>Cards drawn at the start.</summary>
    public int initDraw;
}
