namespace Mythloom.Game.Events;

/// <summary>A skill on offer.</summary>
/// <param name="groupID">The id of the skill group, which is also the id of the skill's first level.</param>
/// <param name="skillID">The id of the level that the hero knows, or -1.</param>
public readonly record struct AdditionalSkillSelectionData(int groupID, int skillID);
