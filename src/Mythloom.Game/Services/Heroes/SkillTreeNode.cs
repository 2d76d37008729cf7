using Mythloom.Game.Config;

namespace Mythloom.Game.Services;

/// <summary>A skill of a tree that is being looked at. Skills that two others lead to are one node.</summary>
public sealed class SkillTreeNode(int id)
{
    public int Id { get; } = id;

    /// <summary>The tree went another way.</summary>
    public bool Locked { get; set; }

    public List<SkillTreeNode> ParentNode { get; } = [];

    public List<SkillTreeNode> ChildNode { get; } = [];

    /// <param name="depth">The depths of the tree that grows from here, those above it included.</param>
    /// <param name="cacheNodes">The nodes of the same tree made so far.</param>
    public static SkillTreeNode CreateNode(int id, int currentDepth, out int depth, Dictionary<int, SkillTreeNode> cacheNodes)
    {
        depth = currentDepth + 1;
        if (cacheNodes.TryGetValue(id, out var known)) return known;
        SkillTreeNode node = new(id);
        cacheNodes[id] = node;
        foreach (int next in ConfigController.ConfigAdditionalSkill.GetRecordByKeySearch(id)?.nextLevel ?? [])
        {
            node.AddChild(CreateNode(next, currentDepth + 1, out int childDepth, cacheNodes));
            depth = Math.Max(depth, childDepth);
        }
        return node;
    }

    public static int GetDepth(int id) => ConfigController.ConfigAdditionalSkill.GetDepth(id);

    /// <summary>The root is at depth 0. A skill that two ways lead to comes twice.</summary>
    public static List<SkillTreeNode> GetNodesAtDepth(int targetDepth, SkillTreeNode root) =>
        targetDepth == 0 ? [root] : [.. root.ChildNode.SelectMany(child => GetNodesAtDepth(targetDepth - 1, child))];

    public bool IsLocked() => Locked || ParentNode.Exists(parent => parent.Locked);

    public void AddChild(SkillTreeNode child)
    {
        child.ParentNode.Add(this);
        ChildNode.Add(child);
    }
}
