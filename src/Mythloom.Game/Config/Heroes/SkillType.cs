namespace Mythloom.Game.Config;

/// <summary>Whether a skill works by itself or when it is pressed.</summary>
public enum SkillType
{
    Passive = 1,
    Active = 2,
}
