using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Mythloom.Engine;

/// <summary>
/// Its library ends the whole process when the server refuses anything, such as OpenGL on a desktop that is shown over a network. The game
/// goes on with what it gets.
/// </summary>
static unsafe class XServer
{
    /// <summary>To be called before the first window is made.</summary>
    public static void BearRefusals()
    {
        if (SDL_GetCurrentVideoDriver() != "x11" || !NativeLibrary.TryLoad("libX11.so.6", out nint library)) return;
        var setHandler = (delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<nint, nint, int>, nint>)NativeLibrary.GetExport(library, "XSetErrorHandler");
        setHandler(&GoOn);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int GoOn(nint display, nint refusal) => 0;
}
