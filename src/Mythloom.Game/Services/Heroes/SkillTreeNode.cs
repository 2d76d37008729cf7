using Mythloom.Game.Config;

namespace Mythloom.Game.Services;

/// <summary>A node of a displayed skill tree. A skill with two predecessors is a single node.</summary>
public sealed class SkillTreeNode(int id)
{
    public int Id { get; } = id;

    /// <summary>Closed because another skill of the same fork was learnt.</summary>
    public bool Locked { get; set; }

    public List<SkillTreeNode> ParentNode { get; } = [];

    public List<SkillTreeNode> ChildNode { get; } = [];

    /// <param name="depth">The depth of the whole tree, including the levels above this node.</param>
    /// <param name="cacheNodes">The nodes of this tree that were already created.</param>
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

    [UnusedByGame]
    public static int GetDepth(int id) => ConfigController.ConfigAdditionalSkill.GetDepth(id);

    /// <summary>The root is at depth 0. A skill with two predecessors is listed twice.</summary>
    public static List<SkillTreeNode> GetNodesAtDepth(int targetDepth, SkillTreeNode root) =>
        targetDepth == 0 ? [root] : [.. root.ChildNode.SelectMany(child => GetNodesAtDepth(targetDepth - 1, child))];

    [UnusedByGame]
    public bool IsLocked() => Locked || ParentNode.Exists(parent => parent.Locked);

    public void AddChild(SkillTreeNode child)
    {
        child.ParentNode.Add(this);
        ChildNode.Add(child);
    }
}
