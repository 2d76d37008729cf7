using Mythloom.Game.App;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Shell;

public enum CursorMode { Normal = 0, Hover = 1, Dragging = 2 }

/// <summary>The mouse cursors: a brass arrow, a lit one over cards, and one with a small card during a drag. The hot spot is the upper left corner.</summary>
public static class Cursors
{
    const int Side = 40;

    static readonly SKImage?[] Images = new SKImage?[3];

    /// <summary>The current cursor; null before the first change.</summary>
    public static CursorMode? Shown { get; private set; }

    extension(GameManager)
    {
        public static void SwitchCursor(CursorMode mode)
        {
            if (Shown == mode) return;
            Shown = mode;
            Window.SetCursor(GameManager.GetCursorTexture(mode));
        }

        public static SKImage GetCursorTexture(CursorMode mode)
        {
            if (!Enum.IsDefined(mode)) mode = CursorMode.Normal;
            return Images[(int)mode] ??= Paint(mode);
        }
    }

    static SKImage Paint(CursorMode mode)
    {
        using var sheet = SKSurface.Create(new SKImageInfo(Side, Side));
        if (mode == CursorMode.Dragging)
        {
            using var card = Outlines.Plate(new(18, 12, 36, 37), 3);
            sheet.Canvas.StrokePath(card, Colour.Ink, 4);
            sheet.Canvas.FillPath(card, Colour.Paper);
        }
        using var arrow = Outlines.Smooth([new(2, 2), new(23, 20), new(11, 20), new(3, 30)], [true, true, true, true]);
        sheet.Canvas.StrokePath(arrow, Colour.Ink, 4);
        SKColor[] light = mode == CursorMode.Normal ? [Colour.BrassLight, Colour.Brass] : [SKColors.White, Colour.Lamp, Colour.Ember];
        sheet.Canvas.FillPath(arrow, Brush.Down(arrow.Bounds, light));
        return sheet.Snapshot();
    }
}
