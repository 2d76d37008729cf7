/*
 * Writes interleaved left and right samples as a 16-bit stereo PCM wave file, creating the folder
 * if needed and replacing an existing file.
 */
using System.Runtime.InteropServices;

namespace Mythloom.Tests.Sound;

/// <summary>Saves sound, so that it can be heard outside the game.</summary>
public static class WaveFile
{
    const int Header = 44, BytesInPair = 4;

    public static void Save(string path, IReadOnlyList<float> pairs)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        using BinaryWriter file = new(File.Create(path));
        int bytes = pairs.Count * sizeof(short);
        file.Write("RIFF"u8);
        // The RIFF size leaves out its own first 8 bytes, so it is 36 plus the sample bytes.
        file.Write(Header - 8 + bytes);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        file.Write((short)1);
        file.Write((short)2);
        file.Write(SoundRecorder.Rate);
        file.Write(SoundRecorder.Rate * BytesInPair);
        file.Write((short)BytesInPair);
        file.Write((short)16);
        file.Write("data"u8);
        file.Write(bytes);
        // Without the clamp, a sample beyond 1 wouldn't fit a short; 1 becomes 32767 and -1
        // becomes -32767.
        short[] samples = [.. pairs.Select(static sound => (short)(Math.Clamp(sound, -1, 1) * short.MaxValue))];
        file.Write(MemoryMarshal.AsBytes<short>(samples));
    }
}
