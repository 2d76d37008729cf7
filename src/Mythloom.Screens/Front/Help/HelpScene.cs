using System.Numerics;
using Material.Icons;
using Mythloom.Game.Save;
using Mythloom.Screens.Home;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Help;

/// <summary>The picture of a help page: a background with user interface elements and numbered markers. Positions are relative to its centre.</summary>
sealed class HelpScene : Node
{
    public static readonly Vector2 FullSize = new(1500, 540);

    /// <param name="foot">Height of the dark strip at the lower edge.</param>
    public HelpScene(string place, float foot, PlacedFigure? figure = null, PlacedFigure? second = null)
    {
        Size = FullSize;
        Tableau tableau = new(FullSize, place, .62f, foot, figure, second);
        Add(new Surface(_ => new LightBoxFace(FullSize, tableau, Metals.Gold)));
    }

    /// <param name="y">Height of the feet.</param>
    public static PlacedFigure Stand(string figure, float x, float y, float scale, bool looksLeft = false) =>
        new(figure, FullSize.X / 2 + x, FullSize.Y / 2 - y, scale, looksLeft);

    public static Node NewPin(int number) =>
        new Portrait(21) { Blocks = false }.With(new Label(Theme.Type.Number(26, Colour.Lamp), $"{number}") { Anchor = Anchor.Centre, Wraps = false });

    /// <summary>Adds an element that ignores all input.</summary>
    public T Put<T>(T piece, float x, float y, float scale = 1) where T : Node
    {
        piece.Anchor = Anchor.Centre;
        piece.Pivot = Anchor.Centre;
        piece.Place = new(x, y);
        piece.Scale = new(scale);
        piece.Blocks = false;
        return Add(piece);
    }

    /// <summary>Adds the marker for the note with this number.</summary>
    public void Pin(int number, float x, float y) => Put(NewPin(number), x, y);

    /// <summary>Adds a marker with a line to a detail.</summary>
    public void Pin(int number, float x, float y, float toX, float toY)
    {
        Vector2 way = new(toX - x, toY - y);
        var thread = new Picture(Colour.Ink) { Size = new(way.Length(), 7) }.With(new Picture(Colour.Lamp) { Fill = true, SizeOffset = new(-2, -4) });
        Put(thread, x + way.X / 2, y + way.Y / 2).Angle = float.RadiansToDegrees(MathF.Atan2(way.Y, way.X));
        Pin(number, x, y);
    }

    public void Card(int id, float x, float y, float scale, int gem = 0, bool hasSocket = false) => Put(new CardContainerUI(), x, y, scale)
        .Init(new CardInHandData(new(id, 0), CardInHandData.DYNAMIC_COST_DEFAULT, 0, true, null, gem == 0 ? [] : [gem]), hasSocket || gem != 0);

    public void Sign(Artwork? art, float x, float y, float side) => Put(new Picture(art) { Size = new(side), Mode = PictureMode.Whole }, x, y);

    public void Caption(string text, float x, float y) => Put(new Tag(text, 22), x, y);

    public void Arrow(float x, float y) => Put(new Emblem(MaterialIconKind.ArrowRightBold, Colour.Flame, 70), x, y);

    /// <summary>The centre of a column when the space between two x values is divided equally.</summary>
    public static float Spread(int index, int count, float from, float to) => from + (to - from) * index / (count - 1);
}
