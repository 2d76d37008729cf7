using System.Numerics;
using Mythloom.Screens.Theatre;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Heroes;

/// <summary>The place where the run will begin, lit only around whoever stands before it.</summary>
sealed class MapScenery : Node
{
    readonly BackdropView _place;
    readonly Border _apron;

    /// <param name="lampX">From the middle of the canvas to the light.</param>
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

        protected override float Detail => .1f;

        public override void Paint(SKCanvas canvas)
        {
            using var all = Outlines.Box(Box);
            canvas.FillPath(all, Brush.Ball(Middle.X + LampX, Size.Y - 650, 1000, Colour.Plum.Fade(.05f), Colour.Plum.Fade(.6f), Colour.Ink.Fade(.86f)));
            // Gilded letters are lost on a bright sky.
            canvas.FillPath(all, Brush.Down(60, 380, Colour.Plum.Fade(.62f), Colour.Plum.Fade(0)));
        }
    }
}
