using System.Numerics;
using Material.Icons;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Battle;

/// <summary>One socket with its earth essence.</summary>
public sealed class UnitEarthEsscenceeElement : Node
{
    readonly Icon bullet;
    bool _isShown, _isFilled, isOverCharged;

    public UnitEarthEsscenceeElement()
    {
        (Size, Scale) = (new(34), Vector2.Zero);
        Add(new Surface(static size => new SocketFace(size)));
        Add(bullet = new Icon(MaterialIconKind.Terrain, 26, Colour.Earth) { Scale = Vector2.Zero });
    }

    public void Show(bool isShown, bool isFilled, bool isOverCharged)
    {
        if (isShown != _isShown) this.TweenScale(isShown ? 1 : 0, .2);
        if (isFilled != _isFilled) bullet.TweenScale(isFilled ? 1 : 0, .2);
        _isShown = isShown;
        _isFilled = isFilled;
        this.isOverCharged = isOverCharged;
        bullet.Colour = isOverCharged ? Colour.Glow : Colour.Earth;
        if (!isOverCharged) bullet.Alpha = 1;
    }

    public void Flicker(float alpha)
    {
        if (isOverCharged && _isFilled) bullet.Alpha = alpha;
    }

    sealed record SocketFace(Vector2 Size) : Ornament(Size)
    {
        protected override float Reach => 3;

        public override void Paint(SKCanvas canvas)
        {
            using var socket = Outlines.Star(Middle.X, Middle.Y, Size.X / 2, 6, .86f);
            canvas.FillPath(socket, Colour.Ink.Fade(.8f));
            canvas.StrokePath(socket, Colour.Brass.Fade(.7f), 1.6f);
        }
    }
}
