using System.Buffers.Binary;
using System.Text;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Benchmarks;

/// <summary>The icon of the window and of the programs for Windows and macOS: the logo's first letter in front of its four threads.</summary>
static class AppIcon
{
    const float Side = 256;
    const int HeaderBytes = 6, EntryBytes = 16, MacHeaderBytes = 8;

    static readonly int[] Sizes = [256, 48, 32, 16];

    /// <summary>The names by which macOS knows the sizes in pixels.</summary>
    static readonly (string Name, int Size)[] MacSizes = [("ic11", 32), ("ic12", 64), ("ic07", 128), ("ic08", 256), ("ic09", 512), ("ic10", 1024)];

    static readonly Soul[] Threads = [Soul.Green, Soul.Red, Soul.Blue, Soul.Yellow];

    /// <summary>An ICO file with one PNG for each size.</summary>
    public static byte[] Encode()
    {
        var pictures = Array.ConvertAll(Sizes, Png);
        using MemoryStream file = new();
        using BinaryWriter writer = new(file);
        writer.Write([0, 0, 1, 0, (byte)Sizes.Length, 0]);
        int offset = HeaderBytes + EntryBytes * Sizes.Length;
        foreach (var (size, picture) in Sizes.Zip(pictures))
        {
            // Width and height (256 is written as 0), no palette, one plane, 32 bits a pixel.
            writer.Write([(byte)size, (byte)size, 0, 0, 1, 0, 32, 0]);
            writer.Write(picture.Length);
            writer.Write(offset);
            offset += picture.Length;
        }
        foreach (byte[] picture in pictures) writer.Write(picture);
        return file.ToArray();
    }

    /// <summary>An ICNS file with one PNG for each size.</summary>
    public static byte[] EncodeForMac() => Chunk("icns", [.. MacSizes.SelectMany(entry => Chunk(entry.Name, Png(entry.Size)))]);

    static byte[] Chunk(string name, byte[] body)
    {
        byte[] chunk = [.. Encoding.ASCII.GetBytes(name), 0, 0, 0, 0, .. body];
        BinaryPrimitives.WriteInt32BigEndian(chunk.AsSpan(name.Length), MacHeaderBytes + body.Length);
        return chunk;
    }

    static byte[] Png(int size)
    {
        using var surface = SKSurface.Create(new SKImageInfo(size, size));
        surface.Canvas.Scale(size / Side);
        Paint(surface.Canvas);
        using var image = surface.Snapshot();
        using var png = image.Encode();
        return png.ToArray();
    }

    static void Paint(SKCanvas canvas)
    {
        using var outline = new SKPathBuilder();
        outline.AddRoundRect(new SKRect(8, 8, Side - 8, Side - 8), 48, 48);
        using var tile = outline.Detach();
        canvas.FillPath(tile, Brush.Down(tile.Bounds, new(0x5B, 0x40, 0x88), GameWindow.Cloth));
        for (int i = 0; i < Threads.Length; i++)
        {
            float y = Side / 2 + (i - 1.5f) * 32;
            using var edge = Brush.Line(Colour.Ink, 22);
            using var dye = Brush.Line(Threads[i].Key, 14);
            canvas.DrawLine(20, y, Side - 20, y, edge);
            canvas.DrawLine(20, y, Side - 20, y, dye);
        }
        canvas.StrokePath(tile, Colour.Lamp, 10);
        using var carved = Carving.Word("M", 220, 0);
        using var letter = carved.Moved(Side / 2 - carved.Bounds.MidX, Side / 2 - carved.Bounds.MidY);
        canvas.StrokePath(letter, Colour.Ink, 22);
        canvas.FillPath(letter, Brush.Down(letter.Bounds, SKColors.White, Colour.Glow, Colour.Lamp, Colour.Flame));
    }
}
