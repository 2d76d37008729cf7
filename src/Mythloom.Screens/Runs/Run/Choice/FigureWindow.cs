using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Run;

/// <summary>A framed picture of a location with an animated figure or a floating emblem in front.</summary>
public sealed class FigureWindow : Node
{
    const float Floor = 34, Side = 14, Headroom = 44, LargestFigure = .8f;

    readonly Surface _place = new(static size => new WindowFace(size, null));
    readonly Figure _figure = new() { Anchor = Anchor.Bottom, On = false };
    readonly Picture _emblem = new() { Anchor = Anchor.Centre, Size = new(230), Mode = PictureMode.Whole, On = false };

    public FigureWindow()
    {
        Blocks = false;
        Add(_place, _figure, _emblem);
    }

    public string Scenery
    {
        set
        {
            var place = value is "" ? null : ResourceLoader.instance.GetMapBackgroundSprite(value);
            _place.Show(size => new WindowFace(size, place));
        }
    }

    /// <summary>Shows a figure as large as the frame allows.</summary>
    public void ShowFigure(int skinId, bool looksLeft = true)
    {
        _figure.LooksLeft = looksLeft;
        Fit(_figure.SetupGraphic(skinId));
    }

    /// <summary>Shows what an event is about: a figure of its own, which stands on the ground, or a picture.</summary>
    public void ShowEmblem(Artwork? emblem)
    {
        if (emblem is PropPicture prop)
        {
            _figure.LooksLeft = true;
            Fit(_figure.Show(prop.Puppet));
            return;
        }
        _figure.On = false;
        _emblem.On = emblem is not null;
        _emblem.Art = emblem;
        _emblem.Place = new(0, -16);
        Tweens.Kill(_emblem);
        _emblem.TweenPlaceY(-4, 1.4).Ease(Eases.InOutSine).Loops(-1, Loop.ThereAndBack);
    }

    protected override void OnDisabled() => Tweens.Kill(_emblem);

    void Fit(bool isFound)
    {
        (_emblem.On, _figure.On) = (false, isFound);
        if (!isFound) return;
        var (low, high) = _figure.Drawn;
        float scale = Math.Min(LargestFigure, Math.Min((Width - 2 * Side) / (high.X - low.X), (Height - Floor - Headroom) / high.Y));
        (_figure.Scale, _figure.Place) = (new(scale), new(-(low.X + high.X) / 2 * scale, Floor));
    }

    sealed record WindowFace(Vector2 Size, Artwork? Place) : Ornament(Size)
    {
        /// <summary>The visible share of the location's height, from its top.</summary>
        const float Seen = .73f;

        protected override float Reach => 16;

        protected override bool HasOneSize => true;

        protected override bool MayComeLate => true;

        public override void Paint(SKCanvas canvas)
        {
            using var window = Outlines.Plate(Box, CornerRadius.Panel);
            canvas.DrawShadow(window, 10, 0, .9f);
            canvas.FillPath(window, Brush.Ball(Middle.X, Middle.Y, Size.Y * .7f, Colour.Dusk, Colour.Night));
            if (Place is { } place)
            {
                int saved = canvas.Save();
                canvas.ClipPath(window, SKClipOperation.Intersect, true);
                canvas.Translate(Middle.X, 0);
                canvas.Scale(Size.Y / (place.Box.Height * Seen));
                canvas.Translate(-place.Box.MidX, 0);
                place.Paint(canvas);
                canvas.RestoreToCount(saved);
            }
            canvas.DrawMetal(window, Metals.Copper, 3.4f);
        }
    }
}
