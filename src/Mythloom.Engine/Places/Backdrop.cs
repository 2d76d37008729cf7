using System.Numerics;
using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>
/// Light-box scenery: sheets of paper with windows in them, one behind the other, and one lamp at the back.
/// </summary>
public sealed class Backdrop
{
    BackdropArtwork? _whole;
    BackdropArtwork[] _sheets = [];
    (Vector2 Size, float Unit, Artwork? Light, BackdropDrift? Drift) _drift;

    internal Backdrop(string id, BackdropFile file, IReadOnlyDictionary<string, string> windows, IReadOnlyDictionary<string, BackdropFile.Thing> things)
    {
        Id = id;
        float[] lamp = ShapeText.Numbers(file.Lamp, 2);
        Lamp = new(lamp[0], lamp[1]);
        Floor = file.Floor;
        Seed = file.Seed;
        Sparks = file.Sparks;
        Sky = file.Sky;
        Windows = [.. file.Windows.Select(name =>
            name == "cloud" ? null : ShapeText.Read(windows.GetValueOrDefault(name) ?? throw new FormatException($"there is no window {name}")))];
        Land = [.. file.Land.Select(sheet => new LandSheet(sheet, things))];
    }

    public string Id { get; }

    /// <summary>Position of the lamp, as a share of the picture, y down.</summary>
    public Vector2 Lamp { get; }

    /// <summary>Tint of a floor in front of the place.</summary>
    public SKColor Floor { get; }

    /// <summary>Multiplied into everything; null for the place's own colours.</summary>
    internal BackdropDye? Dye { get; private set; }

    internal int Seed { get; }

    internal BackdropSparks Sparks { get; }

    /// <summary>Colours of the sky, ordered from the lamp to the edge.</summary>
    internal SKColor[] Sky { get; }

    /// <summary>Outlines for a radius of 100 around 0,0; null for clouds.</summary>
    internal SKPath?[] Windows { get; }

    /// <summary>From far to near.</summary>
    internal LandSheet[] Land { get; }

    /// <summary>The same place in the colours of another hour.</summary>
    /// <param name="top">Where the first colour ends, as a share of the height, y down.</param>
    /// <param name="bottom">Where the last one begins.</param>
    /// <param name="colours">Multiplied into everything; white changes nothing.</param>
    public Backdrop Dyed(float top, float bottom, params SKColor[] colours)
    {
        var copy = (Backdrop)MemberwiseClone();
        (copy._whole, copy._sheets, copy._drift, copy.Dye) = (null, [], default, new(top, bottom, colours));
        return copy;
    }

    public Task Prepare(Vector2 size, float unit = 1, Artwork? light = null) => Whole(size, unit, light).Prepare();

    public bool IsReady(Vector2 size, float unit = 1, Artwork? light = null) => Whole(size, unit, light).IsReady();

    /// <summary>Draws the place from 0,0 on as one picture. False when it is not painted yet.</summary>
    /// <param name="canvas">Where to draw.</param>
    /// <param name="size">Of the picture.</param>
    /// <param name="unit">Size of the things in it: 1 for a picture that fills the stage.</param>
    /// <param name="paint">Fades or colours it.</param>
    /// <param name="light">Painted into it, with its middle at the lamp.</param>
    public bool Draw(SKCanvas canvas, Vector2 size, float unit = 1, SKPaint? paint = null, Artwork? light = null) =>
        Whole(size, unit, light).Draw(canvas, paint);

    /// <summary>Draws one sheet again, moved by this much, over the whole place. Does nothing until that sheet is painted.</summary>
    public void DrawDrift(SKCanvas canvas, Vector2 size, float unit, float aside, Artwork? light = null)
    {
        if (_drift.Size != size || _drift.Unit != unit || _drift.Light != light) _drift = (size, unit, light, BackdropDrift.Of(this, size, unit, light));
        if (_drift.Drift?.IsReady() == true) _drift.Drift.Draw(canvas, aside);
    }

    /// <summary>Whether the place can be drawn sheet by sheet. The first call starts to paint the sheets.</summary>
    public bool IsReadyAside(Vector2 size)
    {
        bool ready = true;
        foreach (var sheet in Sheets(size)) ready &= sheet.IsReady();
        return ready;
    }

    /// <summary>Draws the place sheet by sheet for a camera that has moved sideways by this much: near sheets move more.</summary>
    public void DrawAside(SKCanvas canvas, Vector2 size, float aside)
    {
        var sheets = Sheets(size);
        for (int i = 0; i < sheets.Length; i++)
        {
            canvas.Save();
            float near = i / (float)Land.Length;
            canvas.Translate(-aside * (.03f + .57f * near * near), 0);
            sheets[i].Draw(canvas);
            canvas.Restore();
        }
    }

    BackdropArtwork[] Sheets(Vector2 size)
    {
        if (_sheets.Length == 0 || _sheets[0].Size != size)
            _sheets = [.. Enumerable.Range(0, Land.Length + 1).Select(sheet => new BackdropArtwork(this, size, 1, sheet))];
        return _sheets;
    }

    BackdropArtwork Whole(Vector2 size, float unit, Artwork? light)
    {
        if (_whole == null || _whole.Size != size || _whole.Unit != unit || _whole.Light != light)
            _whole = new(this, size, unit, BackdropArtwork.AllSheets) { Light = light };
        return _whole;
    }
}
