using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Screens.Information;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Dialogue;

/// <summary>A passive on offer with picture, name and description, and the reason if it cannot be chosen.</summary>
public sealed class SkillSelectionElement : Button
{
    public static readonly Vector2 FullSize = new(556, 198);

    const float TextLeft = 132, TextWidth = 404;

    readonly Surface _board = new(static size => new PanelFace(size));
    readonly SkillMedal icon = new(48) { Anchor = Anchor.Left, Place = new(20, 0), Blocks = false };
    readonly Label _name = new(Theme.Type.Strong with { Size = 28, Colour = Colour.Lamp })
    {
        Anchor = Anchor.TopLeft, Place = new(TextLeft, -14), Size = new(TextWidth, 38), Align = Anchor.Left, Wraps = false, AutoSize = (20, 28),
    };

    readonly Label _rule = new(Theme.Type.Body with { Size = 24 })
    {
        Anchor = Anchor.TopLeft, Place = new(TextLeft, -54), Size = new(TextWidth, 132), Align = Anchor.TopLeft, AutoSize = (Theme.Type.Smallest, 24),
    };

    readonly TitleRibbon _caption = new("", 20) { Anchor = Anchor.Bottom, Pivot = Anchor.Centre, Place = Vector2.Zero, Blocks = false };

    public SkillSelectionElement()
    {
        Size = FullSize;
        ClickSound = "tab";
        HoverSound = "hover";
        var body = Add(new Node { Fill = true });
        body.Add(_board, icon, _name, _rule, _caption, new LinkKeywordTooltipTrigger(_rule) { seeksQuietPlace = true });
        Motion = new AdvanceButtonMotion(body) { scaleAmount = 1.02f };
    }

    public int idPassive { get; private set; }

    public GodPassiveStatus status { get; private set; }

    /// <summary>Position of the picture in pixels.</summary>
    public Vector2 IconPlace => icon.ScreenPlace;

    /// <param name="unlockLevel">The stored level of the hero that unlocks the passive.</param>
    public void Init(int id, GodPassiveStatus state = GodPassiveStatus.Selectable, int unlockLevel = 0)
    {
        var meaning = HeroSkillInfomation.Explain(id);
        idPassive = id;
        status = state;
        _name.Text = meaning.HeaderText;
        _rule.Text = meaning.ContentText;
        icon.Show(ResourceLoader.instance.GetPassiveIconCharacter(id));
        icon.IsLocked = state == GodPassiveStatus.Locked;
        icon.IsDark = _caption.On = state != GodPassiveStatus.Selectable;
        _name.Alpha = _rule.Alpha = icon.IsDark ? .55f : 1;
        _caption.Text = icon.IsLocked ? Texts.General("god_passive_unlock", unlockLevel - 1) : Texts.Adventure("god_passive_blessed");
        _caption.Dye(icon.IsLocked ? Colour.Dusk : Colour.Deed);
        Mark(false);
    }

    public void Mark(bool isSelected) =>
        _board.Show(size => new PanelFace(size) { Edge = isSelected ? Colour.Lamp : null, Tint = isSelected ? Colour.Button : Colour.Plum });
}
