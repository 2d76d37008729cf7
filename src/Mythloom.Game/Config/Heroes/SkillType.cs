namespace Mythloom.Game.Config;

/// <summary>Whether a skill is passive or used by the player.</summary>
public enum SkillType
{
    Passive = 1,
    Active = 2,
}
