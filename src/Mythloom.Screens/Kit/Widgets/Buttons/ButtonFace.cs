using System.Numerics;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>The background of a rectangular button. Usable buttons are bright, disabled ones are dark.</summary>
public sealed record ButtonFace(Vector2 Size, bool IsCall, ControlState State, SKColor Dye) : Ornament(Size)
{
    /// <summary>How far the button moves down when pressed.</summary>
    public const float Travel = 4;

    const float FootDepth = 5;

    static readonly SKColor CallFoot = new(0xFF8A2F12), CallRim = new(0xFFF07C25), OffTop = new(0xFF3B3150), OffFoot = new(0xFF2A2140);

    protected override float Reach => State == ControlState.Disabled ? 4 : IsCall ? 70 : 32;

    bool IsDown => State == ControlState.Pressed;

    public override void Paint(SKCanvas canvas)
    {
        float radius = Math.Min(CornerRadius.Button, Size.Y * .2f);
        using var resting = Outlines.Plate(Box, radius);
        if (State == ControlState.Disabled)
        {
            canvas.FillPath(resting, Brush.Down(Box, OffTop, OffFoot));
            canvas.StrokePath(resting, Colour.Haze.Fade(.55f), 2);
            return;
        }
        using var foot = resting.Moved(0, FootDepth);
        canvas.DrawShadow(foot, 14, 5, .65f);
        canvas.FillPath(foot, IsCall ? CallFoot : Colour.Ink);
        using var face = resting.Moved(0, IsDown ? Travel : 0);
        if (IsCall) PaintCall(canvas, face);
        else PaintNormal(canvas, face);
    }

    /// <summary>The brightly lit variant for the main button of a screen.</summary>
    void PaintCall(SKCanvas canvas, SKPath face)
    {
        if (!IsDown) canvas.DrawGlow(face, Colour.Flame, 46, State == ControlState.Hovered ? .8f : .55f);
        SKColor[] light = IsDown ? [Colour.Flame, CallRim, Colour.Ember] : [Colour.Glow, Colour.Lamp, Colour.Flame, CallRim];
        canvas.FillPath(face, Brush.Ball(Size.X / 2, Size.Y * .38f, Size.X * .62f, light));
        canvas.DrawLinen(face);
        canvas.DrawMetal(face, Metals.Gold, 3);
    }

    void PaintNormal(SKCanvas canvas, SKPath face)
    {
        var dye = State == ControlState.Hovered ? Dye.Nearer(.12f) : Dye;
        canvas.FillPath(face, IsDown ? Brush.Down(Box, dye.Farther(.5f), dye.Farther(.3f)) : Brush.Down(Box, dye.Nearer(.16f), dye.Farther(.28f)));
        canvas.DrawLinen(face, .25f);
        canvas.DrawMetal(face, Metals.Gold, 2.4f);
    }
}
