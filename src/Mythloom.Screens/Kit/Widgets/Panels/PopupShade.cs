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

    sealed record ShadeFace(Vector2 Size, float Darkness) : SoftLight(Size)
    {
        protected override bool KeepsEnlargedCopy => true;

        protected override SKShader Light =>
            Brush.Ball(Middle.X, Middle.Y, Size.X * .6f, new SKColor(0xFF2A1B44).Fade(Darkness), Colour.Ink.Fade(Math.Min(1, Darkness + .16f)));
    }
}
