using System.Numerics;
using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>
/// The layers that hold all visible nodes, stacked by number; of two with the same number, the canvas is on top. They are created on first use and live as long
/// as the stage.
/// </summary>
public static class Layers
{
    /// <summary>The world's view is this high in every window; its width follows the window's shape.</summary>
    public const float WorldHeight = 5.4f;

    static readonly List<Layer> All = [];

    /// <summary>
    /// A layer that currently hides the whole window, such as that of a loading screen. Without a graphics card, painting what lies below it would take most of
    /// the time that loading needs.
    /// </summary>
    public static Node? Cover { get; set; }

    /// <summary>Pixels per unit of the canvas.</summary>
    public static float CanvasScale => MathF.Min(Stage.PixelSize.X / Stage.CanvasSize.X, Stage.PixelSize.Y / Stage.CanvasSize.Y);

    /// <summary>Pixels per unit of the world.</summary>
    public static float WorldScale => Stage.PixelSize.Y / WorldHeight;

    /// <summary>For screens. Holds at least 1920 x 1080 units; a wider window adds width, a narrower one height.</summary>
    public static Node Canvas(int number = 0) => Get(number, isWorld: false);

    /// <summary>For the scene on the stage and its effects. Its origin is the window's centre.</summary>
    [UnusedByGame]
    public static Node World(int number = 0) => Get(number, isWorld: true);

    public static Vector2 PixelsToWorld(Vector2 pixels) => (pixels - Stage.PixelSize / 2) / WorldScale;

    public static Vector2 WorldToPixels(Vector2 world) => world * WorldScale + Stage.PixelSize / 2;

    /// <summary>Counted from the canvas's lower left, as pixels are from the window's.</summary>
    public static Vector2 PixelsToCanvas(Vector2 pixels) => pixels / CanvasScale;

    public static Vector2 CanvasToPixels(Vector2 canvas) => canvas * CanvasScale;

    internal static bool IsLayer(Node node) => node is Layer;

    internal static void Open()
    {
        All.Clear();
        Cover = null;
        Stage.Root.SizeChanged += static () =>
        {
            foreach (var layer in All) layer.Fit();
        };
    }

    static Layer Get(int number, bool isWorld)
    {
        int index = 0;
        for (; index < All.Count; index++)
        {
            int order = (All[index].Number, All[index].IsWorld ? 0 : 1).CompareTo((number, isWorld ? 0 : 1));
            if (order == 0) return All[index];
            if (order > 0) break;
        }
        var layer = new Layer(number, isWorld);
        All.Insert(index, layer);
        Stage.Root.Insert(layer, index);
        return layer;
    }

    sealed class Layer : Node
    {
        public Layer(int number, bool isWorld)
        {
            (Number, IsWorld) = (number, isWorld);
            Name = (isWorld ? "World" : "Canvas") + number;
            Anchor = isWorld ? Anchor.Centre : Anchor.BottomLeft;
            Fit();
        }

        public int Number { get; }

        public bool IsWorld { get; }

        public void Fit()
        {
            float scale = IsWorld ? WorldScale : CanvasScale;
            Scale = new(scale);
            Size = Stage.PixelSize / scale;
        }

        /// <summary>Below a cover, it is only found out which pictures are not painted yet.</summary>
        internal override void DrawInside(SKCanvas canvas, float alpha)
        {
            if (canvas.Context != null || Cover is not Layer cover || All.IndexOf(this) >= All.IndexOf(cover))
            {
                base.DrawInside(canvas, alpha);
                return;
            }
            using SKNoDrawCanvas nowhere = new((int)Stage.PixelSize.X, (int)Stage.PixelSize.Y);
            nowhere.SetMatrix(canvas.TotalMatrix);
            base.DrawInside(nowhere, alpha);
        }
    }
}
