using System.Runtime.InteropServices;
using Microsoft.Win32.SafeHandles;

namespace Mythloom.Engine;

/// <summary>The names in a folder. A power cut can undo how files were renamed last, however well their contents were written.</summary>
static partial class FolderNames
{
    /// <summary>Puts them on disk. Windows does so by itself.</summary>
    public static void Flush(string folder)
    {
        if (OperatingSystem.IsWindows()) return;
        using var handle = Open(folder, flags: 0);
        if (!handle.IsInvalid) RandomAccess.FlushToDisk(handle);
    }

    [LibraryImport("libc", EntryPoint = "open", StringMarshalling = StringMarshalling.Utf8)]
    private static partial SafeFileHandle Open(string path, int flags);
}
