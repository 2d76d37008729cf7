using System.Numerics;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Heroes;

/// <summary>The location where the run begins, lit around the hero in front of it.</summary>
sealed class MapScenery : Node
{
    readonly BackdropView _place;
    readonly Border _apron;

    /// <param name="lampX">Position of the light, relative to the middle of the canvas.</param>
    public MapScenery(float lampX)
    {
        Fill = true;
        Add(_place = new BackdropView());
        Add(new Surface(size => new Twilight(size, lampX)));
        Add(_apron = new Border(atTop: false, Apron));
    }

    public void Show(string place)
    {
        if (Backdrops.Find(place) is not { } backdrop || backdrop == _place.Backdrop) return;
        _place.Backdrop = backdrop;
        _apron.Paint = Apron;
    }

    ApronArt Apron(float width) => new(width, HeroPreview.FloorHeight, _place.Backdrop?.Floor ?? Colour.Dusk);

    sealed record Twilight(Vector2 Size, float LampX) : Ornament(Size)
    {
        protected override float Reach => 0;

        protected override float Detail => .5f;

        protected override bool IsSoft => true;

        public override void Paint(SKCanvas canvas)
        {
            using var all = Outlines.Box(Box);
            canvas.FillPath(all, Brush.Ball(Middle.X + LampX, Size.Y - 650, 1000, Colour.Plum.Fade(.05f), Colour.Plum.Fade(.6f), Colour.Ink.Fade(.86f)));
            // Darkens the sky, on which the golden title would be hard to read.
            canvas.FillPath(all, Brush.Down(60, 380, Colour.Plum.Fade(.62f), Colour.Plum.Fade(0)));
        }
    }
}
