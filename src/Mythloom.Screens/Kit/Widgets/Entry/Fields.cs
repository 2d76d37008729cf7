using System.Numerics;
using Material.Icons;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>The background of a field that shows the selected value.</summary>
sealed record FieldFace(Vector2 Size, ControlState State) : Ornament(Size)
{
    protected override float Reach => 14;

    public override void Paint(SKCanvas canvas)
    {
        using var plate = Outlines.Plate(Box, 10);
        bool isLit = State is ControlState.Hovered or ControlState.Pressed;
        canvas.FillPath(plate, Brush.Down(Box, Colour.Ink, isLit ? Colour.Dusk : Colour.Plum));
        canvas.StrokePath(plate, isLit ? Colour.BrassLight : Colour.Brass.Fade(.8f), 2);
    }
}

/// <summary>The background of one of several options; the selected one is lit.</summary>
sealed record ChoiceFace(Vector2 Size, bool IsOn, bool IsHovered) : Ornament(Size)
{
    public override void Paint(SKCanvas canvas)
    {
        using var plate = Outlines.Plate(Box, 10);
        if (IsOn) canvas.DrawGlow(plate, Colour.Lamp, 14, .5f);
        var paper = IsHovered ? Colour.Dusk.Nearer(.12f) : Colour.Dusk;
        canvas.FillPath(plate, IsOn ? Brush.Down(Box, Colour.Glow, Colour.Lamp, Colour.Flame) : Brush.Down(Box, paper, Colour.Plum));
        canvas.DrawLinen(plate, .25f);
        canvas.StrokePath(plate, IsOn ? Colour.BrassLight : Colour.Brass.Fade(.8f), 2);
    }
}

/// <summary>A field whose value is chosen on another screen.</summary>
sealed class FieldButton : Button
{
    readonly Surface _face;

    public FieldButton(MaterialIconKind sign)
    {
        (ClickSound, HoverSound) = ("press", "hover");
        Add(_face = new Surface(Face));
        Add(Caption = FieldLook.Caption());
        Add(FieldLook.Sign(sign));
    }

    public Label Caption { get; }

    protected override void OnStateChanged(ControlState state) => _face.Show(Face);

    FieldFace Face(Vector2 size) => new(size, State);
}

/// <summary>A dropdown field.</summary>
sealed class FieldDropdown : Dropdown
{
    readonly Surface _face;
    readonly Label _caption;

    public FieldDropdown() : base(MakeRow, MakeList)
    {
        (ClickSound, HoverSound) = ("press", "hover");
        Add(_face = new Surface(Face));
        Add(_caption = FieldLook.Caption());
        Add(FieldLook.Sign(MaterialIconKind.ChevronDown));
    }

    protected override void OnChosen() => _caption?.Text = SelectedText;

    protected override void OnStateChanged(ControlState state) => _face.Show(Face);

    static LayoutNode MakeList()
    {
        var list = new Column { Stretches = true, Padding = new(8, 8) };
        list.Add(new Surface(static size => new PanelFace(size, CornerRadius.Button, Inlaid: false) { Edge = Colour.Brass }));
        return list;
    }

    static Button MakeRow(string option, bool isChosen) => new OptionRow(option, isChosen);

    FieldFace Face(Vector2 size) => new(size, State);
}

sealed class OptionRow : Button
{
    readonly Picture _light;

    public OptionRow(string option, bool isChosen)
    {
        Size = new(300, 50);
        ClickSound = "press";
        HoverSound = "hover";
        Add(_light = new Picture(Colour.Lamp.Fade(.16f)) { Fill = true, On = false });
        Add(FieldLook.Caption());
        var caption = (Label)Children[^1];
        caption.Text = option;
        if (isChosen) caption.Colour = Colour.Lamp;
    }

    protected override void OnStateChanged(ControlState state) => _light.On = state is ControlState.Hovered or ControlState.Pressed;
}

/// <summary>One of several options; the selected one is lit and ticked.</summary>
sealed class Choice : Toggle
{
    readonly Surface _face;
    readonly Row _words;
    readonly Icon _tick;

    public Choice()
    {
        ClickSound = "toggle";
        Add(_face = new Surface(Face));
        Add(_words = new Row { Anchor = Anchor.Centre, Align = Anchor.Centre, Spacing = Space.Small });
        _words.Add(_tick = new Icon(MaterialIconKind.CheckBold, 26, Colour.OnFlame) { On = false });
        _words.Add(Caption = new Label(Theme.Type.Strong with { Size = 23 }) { Wraps = false });
    }

    public Label Caption { get; }

    protected override void OnSwitched(bool isOn)
    {
        _tick.On = isOn;
        Caption.Colour = isOn ? Colour.OnFlame : null;
        _face.Show(Face);
    }

    protected override void OnStateChanged(ControlState state) => _face.Show(Face);

    ChoiceFace Face(Vector2 size) => new(size, IsOn, State is ControlState.Hovered or ControlState.Pressed);
}

static class FieldLook
{
    public static Label Caption() => new(Theme.Type.Strong with { Size = 23 }) { Anchor = Anchor.Left, Place = new(20, 0), Wraps = false };

    public static Icon Sign(MaterialIconKind sign) => new(sign, 34, Colour.Lamp) { Anchor = Anchor.Right, Pivot = Anchor.Centre, Place = new(-28, 0) };
}
