using System.Runtime.InteropServices;
using Microsoft.Win32.SafeHandles;

namespace Mythloom.Engine;

/// <summary>Makes the names in a folder durable. Otherwise a power failure can undo the latest renames, even if the files' contents were written.</summary>
static partial class FolderNames
{
    /// <summary>Writes them to disk. Windows does so by itself.</summary>
    public static void Flush(string folder)
    {
        if (OperatingSystem.IsWindows()) return;
        using var handle = Open(folder, flags: 0);
        if (!handle.IsInvalid) RandomAccess.FlushToDisk(handle);
    }

    [LibraryImport("libc", EntryPoint = "open", StringMarshalling = StringMarshalling.Utf8)]
    private static partial SafeFileHandle Open(string path, int flags);
}
