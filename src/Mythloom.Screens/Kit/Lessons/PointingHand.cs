using System.Numerics;
using Material.Icons;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Lessons;

/// <summary>A hand that taps or shows a drag. The node's position is that of its fingertip.</summary>
public sealed class PointingHand : Node
{
    public const float Side = 104;

    const float TapSeconds = .9f, DragSeconds = 1.6f, TapTravel = 14;

    readonly Surface _hand = new(static size => new HandFace(size)) { Anchor = Anchor.Centre, Size = new(Side) };

    public PointingHand()
    {
        (Size, Blocks) = (Vector2.Zero, false);
        Add(_hand).Pivot = new(.48f, .87f);
    }

    /// <summary>Distance and direction of the drag; zero for a tap.</summary>
    public Vector2 Drag { get; set; }

    protected override void OnUpdate()
    {
        if (Drag == Vector2.Zero)
        {
            float lift = .5f + .5f * MathF.Sin((float)(Clock.RealTime % TapSeconds) / TapSeconds * MathF.Tau);
            _hand.Place = new Vector2(.5f, -1) * TapTravel * lift;
            _hand.Alpha = 1;
            _hand.Angle = 24;
            return;
        }
        float time = (float)(Clock.RealTime % DragSeconds) / DragSeconds;
        _hand.Place = Drag * Eases.OutCubic(Math.Clamp(time * 1.8f - .4f, 0, 1));
        (_hand.Alpha, _hand.Angle) = (Math.Min(time, 1 - time) * 10, 12);
    }

    sealed record HandFace(Vector2 Size) : Ornament(Size)
    {
        public override void Paint(SKCanvas canvas)
        {
            using var edge = Brush.Line(Colour.Ink, 1.5f);
            using var leather = Brush.Fill(Colour.Glow);
            Icons.Draw(canvas, MaterialIconKind.HandPointingUp, Size / 2, Size.X, edge);
            Icons.Draw(canvas, MaterialIconKind.HandPointingUp, Size / 2, Size.X, leather);
        }
    }
}
