using System.Numerics;
using Mythloom.Game.Maps.Island;
using Mythloom.Screens.Island;
using SkiaSharp;

namespace Mythloom.Spare;

/// <summary>A simple drawing of an island for debugging: outlines of the regions and unblocked roads.</summary>
/// <param name="TextureScale">Pixels per map unit.</param>
public sealed record MapTexture(Map Map, int TextureScale) : Artwork
{
    static readonly SKColor Outline = new(255, 235, 4), RoadEdge = new(0xFFD5CD97), RoadMiddle = new(0xFFFFF9D6);

    public override SKRect Bounds => new(0, 0, Map.Width * TextureScale, Map.Height * TextureScale);

    public override void Paint(SKCanvas canvas)
    {
        using var outlines = Lines(Map.Graph.regions.Select(region => region.bordersCorner.Select(corner => corner.point)));
        using var roads = Lines(Map.Graph.Shapes.Roads.Where(road => !road.IsBroken).Select(road => road.Pieces[0]));
        canvas.StrokePath(outlines, Outline, 1);
        canvas.StrokePath(roads, RoadEdge, 1.1f * TextureScale);
        canvas.StrokePath(roads, RoadMiddle, .5f * TextureScale);
    }

    SKPath Lines(IEnumerable<IEnumerable<Vector2>> lines) =>
        Outlines.Join(lines.Select(line => Needlework.Line(line.Select(point => new SKPoint(point.X * TextureScale, point.Y * TextureScale)))));
}
