using System.IO.Compression;
using System.Text;

namespace Mythloom.Game.Foundation;

/// <summary>Compresses texts as UTF-8 with GZIP, and encodes that as Base64 where only text is possible.</summary>
public static class StringCompressor
{
    public static byte[] Zip(string str)
    {
        using MemoryStream packed = new();
        using (GZipStream zip = new(packed, CompressionMode.Compress)) zip.Write(Encoding.UTF8.GetBytes(str));
        return packed.ToArray();
    }

    [UnusedByGame]
    public static string ZipToString(string? str) => string.IsNullOrEmpty(str) ? "" : Convert.ToBase64String(Zip(str));

    /// <summary>Throws if the data is not GZIP.</summary>
    public static string Unzip(byte[] bytes)
    {
        using GZipStream zip = new(new MemoryStream(bytes), CompressionMode.Decompress);
        using MemoryStream text = new();
        CopyTo(zip, text);
        return Encoding.UTF8.GetString(text.GetBuffer(), 0, (int)text.Length);
    }

    /// <summary>Throws if the text is neither empty nor Base64 of GZIP data.</summary>
    public static string Unzip(string? sbytes) => string.IsNullOrEmpty(sbytes) ? "" : Unzip(Convert.FromBase64String(sbytes));

    public static void CopyTo(Stream src, Stream dest) => src.CopyTo(dest, 4096);
}
