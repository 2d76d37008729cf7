using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Mythloom.Engine;

/// <summary>What has to be asked of the libraries of a Linux desktop directly.</summary>
static unsafe class SystemLibraries
{
    /// <summary>
    /// The library of the X server ends the whole process when the server refuses anything, such as OpenGL on a desktop that is shown over a
    /// network. To be called before the first window is made.
    /// </summary>
    public static void SurviveTheDisplay()
    {
        if (SDL_GetCurrentVideoDriver() == "x11" && Find("libX11.so.6", "XSetErrorHandler") is var set and not 0)
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<nint, nint, int>, nint>)set)(&GoOn);
    }

    /// <summary>The library of the sound cards fills the terminal when there is none.</summary>
    public static void QuietTheSoundCards()
    {
        if (OperatingSystem.IsLinux() && Find("libasound.so.2", "snd_lib_error_set_handler") is var set and not 0)
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<nint, int, nint, int, nint, void>, int>)set)(&SayNothing);
    }

    /// <summary>Lets this thread wait where others want its core. On Linux a thread's priority means nothing, only its niceness.</summary>
    public static void StandBack(int niceness)
    {
        Thread.CurrentThread.Priority = ThreadPriority.BelowNormal;
        if (OperatingSystem.IsLinux() && Find("libc.so.6", "nice") is var nice and not 0) ((delegate* unmanaged[Cdecl]<int, int>)nice)(niceness);
    }

    /// <summary>The C library keeps the memory of released pictures for the thread that painted them, however long that has no use for it.</summary>
    public static void GiveMemoryBack()
    {
        if (OperatingSystem.IsLinux() && Find("libc.so.6", "malloc_trim") is var trim and not 0) ((delegate* unmanaged[Cdecl]<nuint, int>)trim)(0);
    }

    static nint Find(string library, string function) =>
        NativeLibrary.TryLoad(library, out nint loaded) && NativeLibrary.TryGetExport(loaded, function, out nint found) ? found : 0;

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int GoOn(nint display, nint refusal) => 0;

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void SayNothing(nint file, int line, nint function, int error, nint format)
    {
    }
}
