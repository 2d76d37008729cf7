using Mythloom.Game.Config;
using Newtonsoft.Json;

namespace Mythloom.Game.Save;

/// <summary>One of a hero's skill trees and the path learnt in it.</summary>
public sealed class SkillTreeData : SaveRecord<SkillTreeData>
{
    /// <summary>The tree that every hero starts with.</summary>
    public const int DEFAULT_SKILL_ID = 101;

    /// <summary>The points that its first skill counts as spent.</summary>
    public const int DEFAULT_SKILL_POINT_FREE = 1;

    /// <summary>The root skill; -1 in an empty slot.</summary>
    public int idSkillTree;

    /// <summary>Skills learnt; -1 in an empty slot.</summary>
    public int level;

    /// <summary>An entry for each level of the tree, 0 if nothing is learnt there yet.</summary>
    public int[] skillPath = [];

    /// <summary>The last skill learnt, or the root.</summary>
    [JsonIgnore]
    public int EndPathId => level < 1 ? idSkillTree : skillPath[level - 1];

    public SkillTreeData() { }

    /// <summary>A tree of which nothing is learnt yet.</summary>
    public SkillTreeData(int idRoot) : this(idRoot, ConfigController.ConfigAdditionalSkill.GetDepth(idRoot)) { }

    /// <summary>Like the other constructor, for a root skill whose depth is already known.</summary>
    public SkillTreeData(int idRoot, int depth) => (idSkillTree, skillPath) = (idRoot, new int[depth]);

    /// <summary>The tree of a new hero, with its first skill.</summary>
    public static SkillTreeData DefaultSkill()
    {
        SkillTreeData tree = new(DEFAULT_SKILL_ID) { level = 1 };
        tree.skillPath[0] = DEFAULT_SKILL_ID;
        return tree;
    }

    /// <summary>The three slots of a new hero.</summary>
    public static SkillTreeData[] OfNewHero() => [DefaultSkill(), Empty(), Empty()];

    public static SkillTreeData Empty() => new() { idSkillTree = -1, level = -1, skillPath = [-1] };
}
