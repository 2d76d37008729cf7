/*
 * Draws a skill tree as one column of nodes per depth, joined by lines, and lets the player
 * inspect, learn and reset. OnSetup builds the nodes and then selects one. Select is the common
 * refresh: it derives every state anew from the shared SkillTreeData, then updates lines, points,
 * reset price and description. Learning and resetting go through the handler, and Learn calls
 * Select again to show what the handler has stored.
 */
using System.Numerics;
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Information;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Growth;

/// <summary>The tree of a skill, from its first skill on the left. One skill can be learnt per depth; the choice is final until the tree is reset.</summary>
public sealed class SkillTreePopup : PanelPopup
{
    const float SPACE_PER_ELEMENT = 318, RowSpace = 200, BoardWidth = 1240, Edges = 420;

    readonly Node _tree = new() { Anchor = Anchor.Centre, Place = new(0, 42) };
    readonly Tag _points = new("", 26, MaterialIconKind.StarFourPoints) { Anchor = Anchor.TopLeft, Place = new(50, -56) };
    readonly SkillTreeNodeInspectInfo _nodeInspect;
    readonly PriceButton _objResetSkill;
    /// <summary>
    /// Keyed by tree node, so a node reached from several parents still has a single view. Depth
    /// counts from 0 at the root.
    /// </summary>
    readonly Dictionary<SkillTreeNode, (SkillTreeNodeUI View, int Depth)> _nodes = [];
    readonly List<(Polyline Line, SkillTreeNode From, SkillTreeNode To)> _branches = [];
    SkillTreePopupParam _data;
    SkillTreeNodeUI _selected = null!;

    public SkillTreePopup() : base(new(BoardWidth, 640), "skills", closesBeside: true)
    {
        Panel.Add(_tree, _points, _nodeInspect = new(BoardWidth - 100, Learn) { Anchor = Anchor.Bottom, Place = new(0, 44) });
        Panel.Add(new Row { Anchor = Anchor.TopRight, Place = new(-50, -52), Align = Anchor.Centre, Spacing = Space.Large }.With(
            _objResetSkill = new PriceButton("", height: 60) { Name = "ResetTree", Width = 300, Clicked = ResetTree },
            new LocalizeHelpPopupTrigger("equipped_additional_skill_help", 26)));
    }

    public enum SkillTreeIUState
    {
        /// <summary>Cannot be learnt now, or not in this tree at all.</summary>
        Unavailable = 0,
        Unlocked = 1,
        /// <summary>
        /// Next in line to be learnt; whether the points suffice is judged separately.
        /// </summary>
        Available = 2,

        /// <summary>Closed because another skill of the same fork was learnt.</summary>
        Locked = 3,
    }

    public override void OnSetup(IPopupParam? param)
    {
        _data = (SkillTreePopupParam)param!;
        PopulateTree();
        // Opens on the deepest skill that is learnt or can be learnt next. With level 0 that is
        // the root; with level 2 it is a choice at depth 2, or the last learnt skill if the tree
        // ends there.
        var views = _nodes.Where(node => StateOf(node.Key) is SkillTreeIUState.Available or SkillTreeIUState.Unlocked).Select(static node => node.Value);
        Select(views.MaxBy(static node => node.Depth).View);
    }

    /// <summary>
    /// Hide is handed over, not called, so the handler decides whether and when the popup closes.
    /// </summary>
    public void ResetTree() => _data.handler.ResetTree(Hide);

    /// <summary>
    /// Reads _data, so it must not run before OnSetup has stored it.
    /// </summary>
    protected override void WriteTexts() =>
        (Panel.Title, _objResetSkill.Caption.Text) = (SkillLook.Record(_data.data.idSkillTree).Name, Texts.General("reset_skill"));

    void PopulateTree()
    {
        _tree.DestroyChildren();
        _nodes.Clear();
        _branches.Clear();
        var root = SkillTreeNode.CreateNode(_data.data.idSkillTree, 0, out int depths, []);
        // Distinct is needed because a node with two parents can be met twice at the same depth.
        var columns = Enumerable.Range(0, depths).Select(depth => SkillTreeNode.GetNodesAtDepth(depth, root).Distinct().ToList()).ToList();
        foreach (var (depth, column) in columns.Index())
            foreach (var (row, node) in column.Index())
            {
                // Centres the columns and the nodes within each column on the origin: three depths
                // lie at x = -318, 0 and 318, and a column of two nodes at y = -100 and 100.
                Vector2 place = new((depth - (depths - 1) / 2f) * SPACE_PER_ELEMENT, (row - (column.Count - 1) / 2f) * RowSpace);
                // A node that turns up again at a greater depth stays in its first column.
                if (!_nodes.ContainsKey(node)) _nodes[node] = (_tree.Add(new SkillTreeNodeUI(SkillLook.Record(node.Id), Select) { Place = place }), depth);
            }
        // Needs a second pass, since a branch uses the places of both its ends and children are
        // created after their parents.
        foreach (var node in _nodes.Keys)
            foreach (var child in node.ChildNode) _branches.Add((Branch(_nodes[node].View.Place, _nodes[child].View.Place), node, child));
        // The fullest column sets the height: three nodes give 420 + 3 * 200 = 1020. The width is
        // fixed, so wide trees are scaled down instead: four depths need 1272 and get a scale of
        // about .97, while three fit at full size.
        Panel.Height = Edges + columns.Max(static column => column.Count) * RowSpace;
        _tree.Scale = new(Math.Min(1, BoardWidth / (depths * SPACE_PER_ELEMENT)));
    }

    Polyline Branch(Vector2 start, Vector2 end)
    {
        var line = _tree.Add(new Polyline());
        // The line runs level to halfway, then up or down, then level again. If both ends are in
        // the same row it is simply straight.
        float between = (start.X + end.X) / 2;
        line.SetPoints([start, start with { X = between }, end with { X = between }, end]);
        line.Order = 0;
        return line;
    }

    /// <summary>
    /// Only the first level entries of skillPath count: with the path 11, 12, 14 and level 2,
    /// skills 11 and 12 are learnt and 14 is not.
    /// </summary>
    bool IsLearnt(SkillTreeNode node) => _data.data.skillPath.Take(_data.data.level).Contains(node.Id);

    /// <summary>
    /// The order of the tests matters. Past the second one, a node is either a root or has a learnt
    /// parent, and its depth tells whether the choice there has been made. Level 2 means that
    /// depths 0 and 1 are decided, so such a node is Locked at depth 1 and Available at depth 2.
    /// </summary>
    SkillTreeIUState StateOf(SkillTreeNode node)
    {
        if (IsLearnt(node)) return SkillTreeIUState.Unlocked;
        if (node.ParentNode.Count > 0 && !node.ParentNode.Exists(IsLearnt)) return SkillTreeIUState.Unavailable;
        return _nodes[node].Depth < _data.data.level ? SkillTreeIUState.Locked : SkillTreeIUState.Available;
    }

    void Select(SkillTreeNodeUI selected)
    {
        _selected = selected;
        int points = DataInventoryAPI.GetAvailableSkillPoint(_data.idCharacter);
        // Must run before _nodeInspect.Setup, which reads the State that this loop sets.
        foreach (var (node, (view, _)) in _nodes) view.Setup(StateOf(node), view == selected, view.Skill.skillPointRequire <= points);
        // A branch is lit if both its ends are learnt, which traces the path taken so far.
        foreach (var (line, from, to) in _branches) (line.Colour, line.Thickness) = IsLearnt(from) && IsLearnt(to) ? (Colour.Lamp, 12) : (Colour.Haze, 5);
        _nodeInspect.Setup(selected.Skill, selected.State, points);
        (_points.Text, _objResetSkill.On) = (Texts.Compose($"{Texts.General("skill_points")}: {points}"), _data.data.level > 0);
        _objResetSkill.Price.Init(Item.Currency(CurrencyType.Diamonds, DataInventoryAPI.ResetSkillCost(_data.data.skillPath)), InventoryAddess.General);
    }

    void Learn()
    {
        // If the handler declines, the popup stays as it is.
        if (!_data.handler.TryUpgradeSkill(_selected.Skill.id, out _)) return;
        AudioController.instance.PlayAudioCue("level_up");
        // Selects the same node again to redraw the whole tree, because one choice also closes its
        // rivals and opens the next depth. The effects follow, so they play on the updated node.
        Select(_selected);
        _selected.PlayUpgrade();
        _points.Pop();
    }

    /// <param name="data">Shared with the handler, which stores each choice in it.</param>
    public readonly record struct SkillTreePopupParam(int idCharacter, SkillTreeData data, ISkillTreeHandler handler) : IPopupParam
    {
        public PopupIndex Popup => PopupIndex.SkillTreePopup;
    }
}
