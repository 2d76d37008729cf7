using System.Numerics;
using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Home;

/// <summary>Position of a round button's caption.</summary>
enum Caption
{
    Below,

    /// <summary>Below the button with a background of its own, for buttons in front of scenery.</summary>
    OnTag,
    Beside,
}

/// <summary>The button of a part of the game. While that is closed, the button is dark and shows a lock, and a click shows the reason.</summary>
sealed class GateButton : Button
{
    const float BesideWidth = 236, BesideGap = 14;

    readonly Access? _access;
    readonly SKColor? _dye;
    readonly Node _medallion, _lock, _news;
    readonly NewsMark _ownDot = new() { On = false };
    readonly Surface _face;
    readonly Icon _icon;
    readonly TextStyle _style;
    bool _isOpen = true;

    /// <param name="entry">Key of a general text; also the name of the node.</param>
    /// <param name="gate">The screen that it opens.</param>
    /// <param name="topics">News topics that light up its dot.</param>
    public GateButton(string entry, Gate gate, MaterialIconKind icon, float radius, Caption caption, SKColor? dye = null, params NotiType[] topics)
        : this(entry, gate, () => gate.TryEnter(), icon, radius, caption, dye, topics) { }

    /// <param name="access">Null if it is always open.</param>
    /// <param name="clicked">Opens a screen with its data, or does something else.</param>
    /// <inheritdoc cref="GateButton(string, Gate, MaterialIconKind, float, Caption, SKColor?, NotiType[])"/>
    public GateButton(
        string entry, Access? access, Action clicked, MaterialIconKind icon, float radius, Caption caption, SKColor? dye = null, params NotiType[] topics)
    {
        Name = entry;
        _access = access;
        _dye = dye;
        HoverSound = "hover";
        Clicked = clicked;
        Add(Body = new Node { Anchor = Anchor.Centre, Size = Size = new(radius * 2) });
        Motion = new AdvanceButtonMotion(_medallion = Body.Add(new Node { Fill = true }));
        var corner = new Vector2(radius * .74f, radius * .7f);
        _medallion.Add(_face = new Surface(Face), _icon = new Icon(icon, radius * 1.18f, SKColors.White) { Anchor = Anchor.Centre });
        _medallion.Add(_lock = new Seal(Math.Max(15, radius * .34f), SealKind.Locked) { Place = corner, On = false });
        _medallion.Add(_news = new Node { Anchor = Anchor.Centre, Place = corner }.With(NewsMark.Of(topics), _ownDot));
        _style = caption == Caption.OnTag ? Theme.Type.Strong with { Size = 17 } : Theme.Type.Carved(caption == Caption.Beside ? 30 : radius > 40 ? 28 : 24);
        Title = new(_style, Texts.General(entry)) { Wraps = false, Neighbours = () => this.Row().Select(static button => button.Title) };
        Add(Write(caption, radius));
    }

    /// <summary>The round part without the caption, for the entry animation.</summary>
    public Node Body { get; }

    public EqualLabel Title { get; }

    /// <summary>Additional news that have no topic, checked at every refresh.</summary>
    public Func<bool>? HasNews { get; init; }

    /// <summary>Places a title below its round button.</summary>
    public static EqualLabel PutBelow(EqualLabel title)
    {
        (title.Anchor, title.Pivot, title.Align) = (Anchor.Bottom, Anchor.Top, Anchor.Centre);
        (title.Place, title.Size, title.Catches) = (new(0, -4), new(184, title.Style.Size * 1.6f), true);
        return title;
    }

    /// <summary>Updates whether the gate is open.</summary>
    public void Refresh()
    {
        _isOpen = _access?.IsOpen ?? true;
        _lock.On = !_isOpen;
        _news.On = _isOpen;
        ClickSound = _isOpen ? "press" : "locked";
        _ownDot.On = HasNews?.Invoke() == true;
        _icon.Colour = _isOpen ? SKColors.White : Colour.Haze;
        Title.Style = _isOpen ? _style : _style with { Gradient = null, Colour = Colour.Muted };
        _face.Show(Face);
    }

    protected override void OnStateChanged(ControlState state) => _face.Show(Face);

    protected override void OnClicked()
    {
        if (_isOpen) return;
        Tweens.Complete(_lock);
        _lock.PunchAngle(24, .4).OnRealTime();
    }

    MedallionFace Face(Vector2 size) => new(size, _dye ?? Colour.Button, _isOpen ? State : ControlState.Disabled, Metals.Gold) { Shines = _dye != null };

    /// <summary>The caption is clickable as well.</summary>
    Node Write(Caption caption, float radius)
    {
        if (caption == Caption.OnTag)
        {
            var tag = new Node { Anchor = Anchor.Bottom, Pivot = Anchor.Centre, Place = new(0, -20), Height = 30, Catches = true };
            Title.SizeChanged += () => tag.Width = Title.Width + Space.Wide;
            return tag.With(new Surface(static size => new TagFace(size)), Title);
        }
        if (caption == Caption.Beside)
        {
            // Without the node around it, a click between the round part and the caption would be lost.
            var side = new Node { Anchor = Anchor.Right, Pivot = Anchor.Left, Size = new(BesideGap + BesideWidth, radius * 2), Catches = true };
            (Title.Anchor, Title.Pivot, Title.Align) = (Anchor.Right, Anchor.Right, Anchor.Left);
            Title.Size = new(BesideWidth, radius * 2);
            return side.With(Title);
        }
        return PutBelow(Title);
    }
}
