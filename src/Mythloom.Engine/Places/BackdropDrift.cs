using System.Numerics;
using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>
/// Lets one sheet of a place drift to the side: its water, or else its farthest land. Only the strip in which the sheet moves is painted again, and laid over
/// the picture of the whole place.
/// </summary>
sealed class BackdropDrift
{
    /// <summary>Deeper below its upper edge a sheet has no marks that would show the movement.</summary>
    const float Depth = 125;

    /// <summary>Room for the light above a sheet, and by how much a strip covers the edge of the one below it.</summary>
    const float Light = 24, Overlap = 3;

    readonly BackdropStrip _behind, _moving;
    readonly BackdropStrip? _before;

    /// <param name="place">Its sheets of land are counted from 1, because 0 is the sky.</param>
    /// <param name="size">Of the picture.</param>
    /// <param name="unit">Size of the things in it.</param>
    /// <param name="light">Painted onto the sheets.</param>
    /// <param name="sheet">The one that moves.</param>
    BackdropDrift(Backdrop place, Vector2 size, float unit, Artwork? light, int sheet)
    {
        var land = place.Land[sheet - 1];
        float top = MathF.Floor(land.Highest(size, unit) - Light * unit), bottom = MathF.Ceiling(land.Top * size.Y + Depth * unit);
        _behind = new(place, size, unit, 0, sheet - 1, top, bottom - Overlap) { Light = light };
        _moving = new(place, size, unit, sheet, sheet, top, bottom) { Light = light };
        if (sheet < place.Land.Length) _before = new(place, size, unit, sheet + 1, place.Land.Length, top, bottom) { Light = light };
    }

    /// <summary>Null for a place where nothing can move.</summary>
    public static BackdropDrift? Of(Backdrop place, Vector2 size, float unit, Artwork? light)
    {
        int sheet = Array.FindLastIndex(place.Land, static land => land.IsWater);
        if (sheet < 0) sheet = Array.FindIndex(place.Land, static land => land is { Hangs: false, IsBare: false });
        return sheet < 0 ? null : new(place, size, unit, light, sheet + 1);
    }

    /// <summary>The first call starts to paint the strips.</summary>
    public bool IsReady() => _behind.IsReady() & _moving.IsReady() & _before?.IsReady() != false;

    public void Draw(SKCanvas canvas, float aside)
    {
        _behind.Draw(canvas);
        canvas.Save();
        canvas.Translate(aside, 0);
        _moving.Draw(canvas);
        canvas.Restore();
        _before?.Draw(canvas);
    }
}
