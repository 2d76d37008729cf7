/*
 * Lays out a passive's icon, name, note, rule text, fruits and countdown on a panel. Show sets the
 * texts and the face, then hands the passive to Icon, which owns the charges. Icon answers with
 * ChargesChanged, at once and again during a countdown, and ShowCharges copies its state into the
 * fruits and the line below them.
 */
using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Screens.Information;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Souls;

/// <summary>A passive that can be borrowed, with name, description and charges.</summary>
sealed class PassiveCard : Button
{
    const float Edge = 22, Radius = 34;

    readonly Surface _face = new(static size => new PanelFace(size, CornerRadius.Card));
    readonly Label _name, _note, _rule;
    readonly Surface _fruit = new(static size => new FruitFace(size, 0, 0)) { Anchor = Anchor.Bottom, Place = new(0, 36), Size = new(270, 54) };
    readonly Label _countdown = new(Theme.Type.Note) { Anchor = Anchor.Bottom, Place = new(0, 14), Wraps = false };
    /// <summary>
    /// Starts at -1, which no shown stack equals, so that even a stack of 0 is painted the first
    /// time.
    /// </summary>
    int _shownStack = -1;

    public PassiveCard(Vector2 size)
    {
        Size = size;
        float left = Edge + 2 * Radius + Space.Medium, width = size.X - left - Edge;
        // The icon lies on top of the card, so it passes its clicks on. Its own charge display is
        // off because the card shows the fruits instead.
        Icon = new(Radius) { ShowsCharges = false, Anchor = Anchor.TopLeft, Place = new(Edge, -Edge), Clicked = () => Clicked?.Invoke() };
        Icon.ChargesChanged += ShowCharges;
        _name = Line(Theme.Type.Carved(28), new(left, -Edge + 2), new(width, 40));
        _note = Line(Theme.Type.Note, new(left, -Edge - 40), new(width, 26));
        // The text gets what the header and the fruits leave over: 312 by 164 on a card of 356 by
        // 352, but only 716 by 56 on one of 760 by 244. It shrinks to fit.
        _rule = new(Theme.Type.Body with { Size = 24 })
        {
            Anchor = Anchor.Top, Place = new(0, -96), Size = size - new Vector2(2 * Edge, 188), Align = Anchor.Centre, AutoSize = (Theme.Type.Smallest, 24),
        };
        Add(_face, _name, _note, _rule.With(new LinkKeywordTooltipTrigger(_rule)), _fruit, _countdown, Icon);
    }

    public PassiveIconElement Icon { get; }

    /// <param name="note">Shown below the name.</param>
    public void Show(int passive, string note, bool isChosen = false)
    {
        var meaning = HeroSkillInfomation.Explain(passive);
        _name.Text = meaning.HeaderText;
        _note.Text = note;
        _rule.Text = meaning.ContentText;
        _face.Show(size => new PanelFace(size, CornerRadius.Card)
        {
            Tint = isChosen ? Colour.Deed.Farther(.4f) : Colour.Plum, Edge = isChosen ? Colour.Glow : null,
        });
        // Comes last and completes the card: it raises ChargesChanged before it returns, which
        // fills in fruits and countdown.
        Icon.SetData(passive);
    }

    static Label Line(TextStyle style, Vector2 place, Vector2 size) => new(style)
    {
        Anchor = Anchor.TopLeft, Place = place, Size = size, Align = Anchor.Left, Wraps = false, AutoSize = (Theme.Type.Smallest, style.Size),
    };

    void ShowCharges()
    {
        int stack = Icon.Stack;
        // The event arrives every second during a countdown, so the fruits are repainted only when
        // their number differs. The text below changes each time.
        if (stack != _shownStack) _fruit.Show(size => new FruitFace(size, stack, SoulLook.MaxStack));
        _shownStack = stack;
        _countdown.Text = Icon.IsRecharging ? Texts.General("soul_tree_next_fruit", Icon.TimeLeft) : Texts.General("soul_tree_all_fruit");
        _countdown.Colour = stack < 1 ? Colour.Bad : Colour.Muted;
    }
}
