using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Screens.Tooltips;

namespace Mythloom.Screens.Battle;

/// <summary>
/// The effects below a unit, in one row or two. A stacking effect has one icon with a number; other effects have one icon per instance. A click explains all
/// of them.
/// </summary>
public sealed class UnitEffectIconContainerManager : Node, IEffectIconContainer, ITooltipShower
{
    /// <summary>Distance between two icons, and the least one in a single row. The numbers have no room on icons that are closer.</summary>
    const float Step = 60, LeastStep = 55;

    /// <summary>Distance between two rows.</summary>
    const float RowHeight = 42;

    readonly Dictionary<string, List<EffectIconUIElement>> _icons = [];

    /// <summary>Icons that can be reused.</summary>
    readonly Stack<EffectIconUIElement> _spare = [];

    /// <summary>In the order in which the effects were added.</summary>
    readonly List<EffectIconUIElement> _row = [];

    /// <summary>Above all icons, so that no icon covers the number of the one before it.</summary>
    readonly Node _numbers = new() { Size = Vector2.Zero, Blocks = false };

    bool inited, _isInTwoRows;
    TargetType _side;

    /// <summary>The position of the node is the centre of the first icon.</summary>
    public UnitEffectIconContainerManager()
    {
        Size = Vector2.Zero;
        Add(_numbers);
    }

    /// <summary>
    /// The available width on both sides of the first icon, and on the right of the upper one of two rows. A long row also uses the one on the left.
    /// </summary>
    public (float Left, float Right, float UpperRight) Room { get; init; }

    /// <summary>The room that a second row needs below the first.</summary>
    public float AddedHeight => _isInTwoRows ? RowHeight : 0;

    public Node gameObject => this;

    public SpaceType spaceType => SpaceType.WorldSpace;

    public TooltipTurnOffType turnOffType => TooltipTurnOffType.Normal;

    [UnusedByGame]
    public IReadOnlyList<EffectIconUIElement> Icons => _row;

    public void Init(TargetType side)
    {
        Clear();
        _side = side;
        inited = true;
    }

    public void Add(IEffect effect) => Show(effect, effect.CurrentStack);

    public void Remove(string key)
    {
        if (!_icons.Remove(key, out var icons)) return;
        icons.ForEach(GiveBack);
        Arrange();
    }

    public void UpdateStack(IEffect effect, int stack)
    {
        Show(effect, stack);
        if (_icons.TryGetValue(effect.EffectID, out var icons)) icons.ForEach(static icon => icon.Pulse());
    }

    /// <summary>Called when an effect's id has changed. Its icons keep their position and are registered under the new id, which removes them later.</summary>
    public void Transform(string from)
    {
        if (!_icons.TryGetValue(from, out var icons) || icons is not [{ parent: var effect }, ..]) return;
        if (effect.IsShowIcon && _icons.TryAdd(effect.EffectID, icons)) _icons.Remove(from);
        else if (effect.EffectID != from) Remove(from);
        UpdateStack(effect, effect.CurrentStack);
    }

    public void UpdateCooldown(IEffect effect) => Refresh(effect);

    public void UpdateIcon(IEffect effect) => Refresh(effect);

    public void SetActiveIcon(IEffect effect) => Refresh(effect);

    public void Dispose()
    {
        Clear();
        inited = false;
    }

    /// <summary>The tooltip entries of all effects. After those that stack, each instance of the others has an entry, because its turns are its own.</summary>
    public List<TooltipData> GetAllTooltip() =>
        [.. _row.Where(static icon => icon.parent.IsStackable).DistinctBy(static icon => icon.LocalizeID)
            .Concat(_row.Where(static icon => !icon.parent.IsStackable)).Select(static icon => icon.Tooltip)];

    public void ShowTooltip()
    {
        if (!GlobalTooltipController.RegisteredTooltip(this)) return;
        TooltipSystem.HideOpen();
        MultipleColumnTooltipSystem.instance.Show(GetAllTooltip(), ToScreen(new(-30, 40)), Anchor.BottomLeft, Vector2.Zero, new()
        {
            xAnchorType = AnchorType.Fixed, yAnchorType = AnchorType.Fixed,
            xOverflowedFixer = FixOverflowedType.Clamp, yOverflowedFixer = FixOverflowedType.Clamp,
        });
    }

    public void Hide() => MultipleColumnTooltipSystem.instance.Hide();

    /// <summary>The list closes when the pointer reaches something else with a tooltip, or it would lie over a raised card.</summary>
    protected override void OnUpdate()
    {
        if (TooltipSystem.Trigger is not null) GlobalTooltipController.HideTooltipOf(this);
    }

    /// <summary>Updates the icons of an effect that is already shown.</summary>
    void Refresh(IEffect effect)
    {
        if (_icons.ContainsKey(effect.EffectID)) Show(effect, effect.CurrentStack);
    }

    void Show(IEffect effect, int stack)
    {
        if (!inited || !effect.IsShowIcon) return;
        if (!_icons.TryGetValue(effect.EffectID, out var icons)) _icons[effect.EffectID] = icons = [];
        var instances = effect.IsStackable ? null : effect.GetRawData();
        int count = instances?.Count ?? 1;
        while (icons.Count > count)
        {
            GiveBack(icons[^1]);
            icons.RemoveAt(icons.Count - 1);
        }
        while (icons.Count < count) icons.Add(AddIcon());
        for (int i = 0; i < count; i++) icons[i].Init(effect, instances is null ? stack : 1, instances?[i].cooldown ?? effect.CurrentCooldown);
        Arrange();
    }

    EffectIconUIElement AddIcon()
    {
        if (!_spare.TryPop(out var icon))
        {
            Insert(icon = new EffectIconUIElement(() => GlobalTooltipController.IsCurrent(this)) { Clicked = ShowTooltip }, _numbers.Order);
            _numbers.Add(icon.Numbers);
        }
        icon.On = true;
        icon.Side = _side;
        icon.Numbers.On = true;
        icon.Scale = Vector2.One;
        icon.Numbers.Scale = Vector2.One;
        _row.Add(icon);
        icon.Pulse();
        return icon;
    }

    void GiveBack(EffectIconUIElement icon)
    {
        icon.On = icon.Numbers.On = false;
        _row.Remove(icon);
        _spare.Push(icon);
    }

    void Arrange()
    {
        float width = Room.Left + Room.Right, upperWidth = Room.Left + Room.UpperRight;
        // Effects come and go with every card, so two rows only become one again when that has ample room.
        _isInTwoRows = _row.Count > 1 + width / (_isInTwoRows ? Step : LeastStep);
        if (!_isInTwoRows)
        {
            Arrange(_row, Room.Right, 0);
            return;
        }
        int upper = 1 + (int)(upperWidth / Math.Min(Step, (upperWidth + width) / (_row.Count - 2)));
        Arrange(_row[..upper], Room.UpperRight, 0);
        Arrange(_row[upper..], Room.Right, -RowHeight);
    }

    /// <param name="right">The width on the right of the first icon.</param>
    void Arrange(List<EffectIconUIElement> row, float right, float height)
    {
        int steps = row.Count - 1;
        float step = Math.Min(Step, (Room.Left + right) / Math.Max(1, steps)), start = Math.Min(0, right - steps * step);
        foreach (var (i, icon) in row.Index())
        {
            icon.Place = icon.Numbers.Place = new(start + i * step, height);
            icon.Fit(step);
        }
    }

    void Clear()
    {
        _row.ToList().ForEach(GiveBack);
        _icons.Clear();
        _isInTwoRows = false;
    }
}
