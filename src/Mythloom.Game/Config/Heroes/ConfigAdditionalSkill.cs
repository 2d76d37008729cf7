namespace Mythloom.Game.Config;

/// <summary>The skills of heroes.</summary>
public sealed class ConfigAdditionalSkill : KeyedTable<ConfigAdditionalSkillRecord>
{
    public override string KeyCompare => nameof(ConfigAdditionalSkillRecord.id);

    /// <summary>The steps of the tree that grows from a skill, itself included. All ways up a tree are equally long.</summary>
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
