namespace Mythloom.Game.Config;

/// <summary>The skills of heroes.</summary>
public sealed class ConfigAdditionalSkill : KeyedTable<ConfigAdditionalSkillRecord>
{
    public override string KeyCompare => nameof(ConfigAdditionalSkillRecord.id);

    /// <summary>The height of the skill tree above a skill, itself included. All branches of a tree are equally long.</summary>
    public int GetDepth(int id)
    {
        int depth = 1;
        while (GetRecordByKeySearch(id) is { nextLevel: [var next, ..] })
        {
            id = next;
            depth++;
        }
        return depth;
    }
}
