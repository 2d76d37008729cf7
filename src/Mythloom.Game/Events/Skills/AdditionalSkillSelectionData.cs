namespace Mythloom.Game.Events;

/// <summary>A skill on offer.</summary>
/// <param name="groupID">Also the skill's first level.</param>
/// <param name="skillID">The level of it that the hero knows, or -1.</param>
public readonly record struct AdditionalSkillSelectionData(int groupID, int skillID);
