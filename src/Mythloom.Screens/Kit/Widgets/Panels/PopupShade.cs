using System.Numerics;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>Darkens and blocks everything behind a popup. A click on it can close the popup.</summary>
public class PopupShade : Button
{
    public PopupShade(float darkness = .74f)
    {
        Fill = true;
        Add(new Surface(size => new ShadeFace(size, darkness)));
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        ClickJudge.OnChanged(this);
    }

    sealed record ShadeFace(Vector2 Size, float Darkness) : Ornament(Size)
    {
        protected override float Reach => 0;

        protected override float Detail => .25f;

        protected override bool KeepsEnlargedCopy => true;

        public override void Paint(SKCanvas canvas)
        {
            using var all = Outlines.Box(Box);
            canvas.FillPath(all,
                Brush.Ball(Middle.X, Middle.Y, Size.X * .6f, new SKColor(0xFF2A1B44).Fade(Darkness), Colour.Ink.Fade(Math.Min(1, Darkness + .16f))));
        }
    }
}
