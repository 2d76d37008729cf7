using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Mythloom.Engine;

/// <summary>Libraries of a Linux desktop that do more about an error than to answer it. Whoever asked them tells it where it matters.</summary>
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

    static nint Find(string library, string function) =>
        NativeLibrary.TryLoad(library, out nint loaded) && NativeLibrary.TryGetExport(loaded, function, out nint found) ? found : 0;

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int GoOn(nint display, nint refusal) => 0;

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void SayNothing(nint file, int line, nint function, int error, nint format)
    {
    }
}
