namespace Mythloom.Game.Config;

/// <summary>Whether finishing a step of an achievement is announced.</summary>
public enum AchivementType
{
    Challening = 1,
    Hidden = 2,
}
