using System.Numerics;
using Material.Icons;
using Mythloom.Screens.Items;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>A picture and an amount on a dark background, with a plus button if there is a way to get more.</summary>
public class Counter : Button, IReadAsWhole
{
    readonly Picture _icon = new() { Anchor = Anchor.Left, Pivot = Anchor.Centre, Mode = PictureMode.Whole };
    readonly Node _plus = new() { Anchor = Anchor.Right };
    readonly LinkKeywordTooltipTrigger _tooltip = LinkKeywordTooltipTrigger.OpeningBelow();
    readonly Label _number;

    /// <param name="height">With a height, the width fits the number; without one, it has the standard size of menu headers.</param>
    public Counter(Artwork? picture = null, float? height = null)
    {
        Size = new(232, height ?? 50);
        float letters = height / 2 ?? 28;
        _number = new(Theme.Type.Body with { Size = letters, Weight = FontWeight.ExtraBold }) { Anchor = Anchor.Centre, Align = Anchor.Centre, Wraps = false };
        if (height != null) _number.SizeChanged += () => Width = _number.Width + Height * 1.4f;
        else (_number.Size, _number.AutoSize) = (new(124, 44), (Theme.Type.Smallest, letters));
        _icon.Art = picture;
        _icon.Size = new(Height * .8f);
        _icon.Place = new(Height * .58f, 0);
        (_plus.Size, _plus.Place) = (new(Height * .68f), new(Height * -.2f, 0));
        Add(_tooltip, new Surface(static size => new CounterFace(size)), _icon, _number, _plus.With(new Surface(static size => new PlusFace(size))));
        More = null;
    }

    public string Text { get => _number.Text; set => _number.Text = value; }

    /// <summary>Target of coin animations.</summary>
    public Picture iconCurrency => _icon;

    /// <summary>Called on a click to get more. The plus is shown and the counter is clickable only if this is set.</summary>
    public Action? More
    {
        get => Clicked;
        set
        {
            Clicked = value;
            _plus.On = value != null;
            ClickSound = value == null ? null : "press";
            _number.Place = new(value == null ? Height * .34f : 2, 0);
        }
    }

    /// <summary>Plays a short animation when a coin arrives.</summary>
    public void Bump()
    {
        Tweens.Kill(_icon);
        _icon.Scale = new(1.3f);
        _icon.TweenScale(1, Timing.Hover.Seconds).OnRealTime();
    }

    /// <summary>Shows the item's icon, and its name and description as a tooltip.</summary>
    public void ShowKind(Item item)
    {
        _icon.Art = Item.GetIcon(item);
        _tooltip.InitData(ItemTexts.NamedTooltip(item));
    }
}

sealed record CounterFace(Vector2 Size) : Ornament(Size)
{
    protected override float Reach => 3;

    public override void Paint(SKCanvas canvas)
    {
        using var pill = Outlines.Pill(Box);
        canvas.FillPath(pill, Brush.Down(Box, Colour.Ink.Fade(.85f), Colour.Night.Fade(.85f)));
        canvas.StrokePath(pill, Colour.Brass.Fade(.7f), 1.8f);
    }
}

sealed record PlusFace(Vector2 Size) : Ornament(Size)
{
    protected override float Reach => 2;

    public override void Paint(SKCanvas canvas)
    {
        using var disc = Outlines.Circle(Middle.X, Middle.Y, Size.X / 2);
        canvas.FillPath(disc, Brush.Ball(Middle.X, Middle.Y - 3, Size.X * .58f, Colour.Glow, Colour.Flame));
        using var plus = Icons.Outline(MaterialIconKind.PlusThick, Middle.X, Middle.Y, Size.X * .62f);
        canvas.FillPath(plus, Colour.OnFlame);
    }
}
