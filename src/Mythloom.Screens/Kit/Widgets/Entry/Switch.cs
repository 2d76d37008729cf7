using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>An on/off switch with a sliding knob.</summary>
public class Switch : Toggle
{
    readonly Surface _track, _knob;
    readonly Node _seat;
    readonly LocalLabel toggleTxt = new(Theme.Type.Note, new(GameConfig.GENERAL_LOCALIZE_TABLE, "toggle_off"))
    {
        Anchor = Anchor.Centre, Size = new(50, 30), Align = Anchor.Centre, Wraps = false, AutoSize = (Theme.Type.Smallest, Theme.Type.Note.Size),
    };
    Tween? _slide;

    public Switch()
    {
        Size = new(96, 36);
        ClickSound = "toggle";
        Add(_track = new Surface(size => new SwitchTrack(size, IsOn)));
        Add(toggleTxt);
        Add(_seat = new Node { Size = new(28), Anchor = Anchor.Left, Place = KnobPlace(false) });
        _seat.Add(_knob = new Surface(size => new SwitchKnob(size, IsOn)));
        Write(false);
    }

    protected override void OnSwitched(bool isOn)
    {
        _track.Show(size => new SwitchTrack(size, isOn));
        _knob.Show(size => new SwitchKnob(size, isOn));
        Write(isOn);
        _slide?.Complete();
        if (Active) _slide = _seat.TweenPlace(KnobPlace(isOn), Timing.Hover.Seconds).Ease(Timing.Hover.Ease).OnRealTime();
        else _seat.Place = KnobPlace(isOn);
    }

    static Vector2 KnobPlace(bool isOn) => new(isOn ? 64 : 4, 0);

    void Write(bool isOn)
    {
        toggleTxt.Source = new(GameConfig.GENERAL_LOCALIZE_TABLE, isOn ? "toggle_on" : "toggle_off");
        (toggleTxt.Colour, toggleTxt.Place) = (isOn ? Colour.OnFlame : Colour.Muted, new(isOn ? -14 : 14, 0));
    }
}

sealed record SwitchTrack(Vector2 Size, bool IsOn) : Ornament(Size)
{
    protected override float Reach => 8;

    public override void Paint(SKCanvas canvas)
    {
        using var track = Outlines.Pill(Box);
        canvas.DrawShadow(track, 6, 2, .5f);
        canvas.FillPath(track, IsOn ? Brush.Down(Box, Colour.Ember, Colour.Flame) : Brush.Down(Box, Colour.Ink, new SKColor(0xFF3A2C52)));
        canvas.DrawMetal(track, Metals.Gold, 2.2f);
    }
}

sealed record SwitchKnob(Vector2 Size, bool IsOn) : Ornament(Size)
{
    protected override float Reach => 30;

    public override void Paint(SKCanvas canvas)
    {
        using var knob = Outlines.Circle(Middle.X, Middle.Y, Size.X / 2);
        if (IsOn) canvas.DrawGlow(knob, Colour.Lamp, 20, .9f);
        else canvas.DrawShadow(knob, 6, 2);
        SKColor[] light = IsOn ? [SKColors.White, Colour.Glow, Colour.Lamp] : [Colour.Haze, Colour.Dusk];
        canvas.FillPath(knob, Brush.Ball(Middle.X, Middle.Y - 3, Size.X * .64f, light));
        canvas.StrokePath(knob, Colour.Ink.Fade(.6f), 1.5f);
    }
}
