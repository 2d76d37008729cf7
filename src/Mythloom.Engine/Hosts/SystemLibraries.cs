using System.Collections.Concurrent;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;
using static SDL.SDL3;

namespace Mythloom.Engine;

/// <summary>Direct calls to libraries of the Linux desktop.</summary>
static unsafe class SystemLibraries
{
    const int ReadAndWrite = 3, PrivateAndEmpty = 0x22, UseLargePages = 14, NotNeeded = 4;

    /// <summary>Linux's number for threads that compute and are not in a hurry to begin.</summary>
    const int Batch = 3;

    /// <summary>Settings of the C library's heaps, by their numbers there.</summary>
    const int HeapLimit = -8, LeastOwnPages = -3, MostSpare = -1;

    const int Heaps = 4, Megabyte = 1 << 20;

    /// <summary>Through these, programs reach a graphics card: directly, with the drivers of NVIDIA and of telephones, and from within Windows.</summary>
    static readonly string[] GraphicsDevices = ["/dev/dri", "/dev/nvidiactl", "/dev/nvhost-gpu", "/dev/nvgpu", "/dev/dxg", "/dev/kgsl-3d0", "/dev/mali0",
        "/dev/pvrsrvkm"];

    const nuint LargePage = 2 << 20;

    /// <summary>What a locale decides besides numbers.</summary>
    static readonly string[] LocaleParts = ["LC_CTYPE", "LC_MESSAGES", "LC_TIME", "LC_COLLATE", "LC_MONETARY"];

    static readonly nint Map = OperatingSystem.IsLinux() ? Find("libc.so.6", "mmap") : 0,
        Advise = OperatingSystem.IsLinux() ? Find("libc.so.6", "madvise") : 0;

    static readonly nint SetCores = OperatingSystem.IsLinux() ? Find("libc.so.6", "sched_setaffinity") : 0;

    /// <summary>A bit for each core that this process may use.</summary>
    static readonly ulong[] Cores = FindCores();

    /// <summary>
    /// Addresses of released memory by its size. They stay reserved, without pages: while the system changes which addresses there are, no thread of the
    /// process gets memory, and a frame that needs some waits.
    /// </summary>
    static readonly ConcurrentDictionary<nuint, ConcurrentStack<nint>> Vacant = [];

    /// <summary>What a window needs on the desktop that a variable announces, with the names of Debian's packages.</summary>
    static readonly (string Desktop, string Library, string Package)[] WindowLibraries =
    [
        ("DISPLAY", "libX11.so.6", "libx11-6"),
        ("DISPLAY", "libXext.so.6", "libxext6"),
        ("WAYLAND_DISPLAY", "libwayland-client.so.0", "libwayland-client0"),
        ("WAYLAND_DISPLAY", "libwayland-cursor.so.0", "libwayland-cursor0"),
        ("WAYLAND_DISPLAY", "libwayland-egl.so.1", "libwayland-egl1"),
        ("WAYLAND_DISPLAY", "libxkbcommon.so.0", "libxkbcommon0"),
        ("WAYLAND_DISPLAY", "libEGL.so.1", "libegl1"),
    ];

    /// <summary>Why SDL has just failed to open a window: the missing packages, or else what it says itself.</summary>
    public static string ReasonForNoWindow() => MissingPackages() is { Length: > 0 } packages ? $"install {packages}" : SDL_GetError() ?? "";

    /// <summary>The packages without which no window can open; empty if that has another reason.</summary>
    static string MissingPackages() => !OperatingSystem.IsLinux() ? "" : string.Join(' ', WindowLibraries
        .Where(needed => Environment.GetEnvironmentVariable(needed.Desktop) is { Length: > 0 } && !NativeLibrary.TryLoad(needed.Library, out _))
        .GroupBy(needed => needed.Desktop).FirstOrDefault()?.Select(needed => needed.Package) ?? []);

    /// <summary>
    /// Prevents the X server's library from ending the whole process when the server refuses something, such as OpenGL on a desktop that is shared over a
    /// network. Must be called before the first window is created.
    /// </summary>
    public static void IgnoreDisplayErrors()
    {
        if (SDL_GetCurrentVideoDriver() == "x11" && Find("libX11.so.6", "XSetErrorHandler") is var set and not 0)
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<nint, nint, int>, nint>)set)(&IgnoreLostDisplay);
    }

    /// <summary>Stops the library of the sound cards from filling the terminal with messages if there is none.</summary>
    public static void SilenceSoundCardMessages()
    {
        if (OperatingSystem.IsLinux() && Find("libasound.so.2", "snd_lib_error_set_handler") is var set and not 0)
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<nint, int, nint, int, nint, void>, int>)set)(&IgnoreError);
    }

    /// <summary>Lowers the priority of this thread. On Linux a thread's priority has no effect, only its niceness.</summary>
    public static void LowerPriority(int niceness)
    {
        Thread.CurrentThread.Priority = ThreadPriority.BelowNormal;
        if (OperatingSystem.IsLinux() && Find("libc.so.6", "nice") is var nice and not 0) ((delegate* unmanaged[Cdecl]<int, int>)nice)(niceness);
        NeverInterrupt();
    }

    /// <summary>The system's number of this thread; 0 if it has none.</summary>
    public static int ThreadNumber() =>
        OperatingSystem.IsLinux() && Find("libc.so.6", "gettid") is var get and not 0 ? ((delegate* unmanaged[Cdecl]<int>)get)() : 0;

    /// <summary>Lets a thread use all cores of the process but one. Nothing happens if the number of the thread is 0.</summary>
    public static void KeepFrom(int core, int thread)
    {
        if (thread == 0 || SetCores == 0 || core / 64 >= Cores.Length) return;
        Span<ulong> others = stackalloc ulong[Cores.Length];
        Cores.CopyTo(others);
        others[core / 64] &= ~(1UL << core % 64);
        fixed (ulong* first = others) _ = ((delegate* unmanaged[Cdecl]<int, nuint, ulong*, int>)SetCores)(thread, (nuint)others.Length * sizeof(ulong), first);
    }

    /// <summary>
    /// Returns memory to the system. The C library would keep the memory of released pictures for the thread that painted them, even if that thread never needs
    /// it again.
    /// </summary>
    public static void ReturnMemory()
    {
        if (OperatingSystem.IsLinux() && Find("libc.so.6", "malloc_trim") is var trim and not 0) ((delegate* unmanaged[Cdecl]<nuint, int>)trim)(0);
    }

    /// <summary>
    /// False if a program on this machine can only have a software renderer for OpenGL. Loading one takes 60 MB and a tenth of a second.
    /// </summary>
    public static bool MayHaveGraphicsCard() => !OperatingSystem.IsLinux() || GraphicsDevices.Any(Path.Exists);

    /// <summary>
    /// Lets the threads share a few heaps. The C library would give nearly every thread its own, and the gaps in fifty heaps add up. Large blocks get pages of
    /// their own, which return to the system at once; by itself, the library would soon keep them too. Must be called before most threads start.
    /// </summary>
    public static void LimitHeaps()
    {
        if (!OperatingSystem.IsLinux() || Find("libc.so.6", "mallopt") is not (var found and not 0)) return;
        var set = (delegate* unmanaged[Cdecl]<int, int, int>)found;
        _ = set(HeapLimit, Heaps);
        _ = set(LeastOwnPages, Megabyte);
        _ = set(MostSpare, 4 * Megabyte);
    }

    /// <summary>
    /// Lets all libraries read and write numbers with a decimal point. SDL switches the whole process to the player's locale while it opens the keyboard, and
    /// for as long as it shows a message. With a decimal comma, Skia would then misread the outlines of icons on other threads. Must be called before most
    /// threads start, because the C library does not protect its variables.
    /// </summary>
    public static void KeepDecimalPoint()
    {
        if (!OperatingSystem.IsLinux()) return;
        if (Environment.GetEnvironmentVariable("LC_ALL") is { Length: > 0 } locale)
        {
            // It would take precedence over the one for numbers.
            foreach (string part in LocaleParts) SetVariable(part, locale);
            SetVariable("LC_ALL", "");
        }
        SetVariable("LC_NUMERIC", "C");
    }

    /// <summary>
    /// Lets the process end without the clean-up of its libraries. They would release what other threads still use, for example to open a font, and the process
    /// would crash. Must be called last, because it does not apply to libraries that are loaded later.
    /// </summary>
    public static void SkipCleanUp()
    {
        if (OperatingSystem.IsLinux() && Find("libc.so.6", "on_exit") is var add and not 0 && Find("libc.so.6", "_exit") is var end and not 0)
            _ = ((delegate* unmanaged[Cdecl]<nint, nint, int>)add)(end, 0);
    }

    /// <summary>Returns the whole pages of a part to the system, which then read as zeros.</summary>
    public static void ForgetMemory(nint start, nint bytes)
    {
        nint page = Environment.SystemPageSize, first = (start + page - 1) / page * page, end = (start + bytes) / page * page;
        if (end > first && Advise != 0) _ = ((delegate* unmanaged[Cdecl]<nint, nuint, int, int>)Advise)(first, (nuint)(end - first), NotNeeded);
    }

    public static bool CanMapMemory => Map != 0 && Advise != 0;

    /// <summary>
    /// Empty pages that belong to no heap; 0 if there are none. The system only provides each page when it is first written to, which for a picture of the
    /// size of the window takes as long as a frame. Large pages take a fiftieth of that.
    /// </summary>
    public static nint MapMemory(nuint bytes)
    {
        if (!CanMapMemory) return 0;
        nuint room = RoomFor(bytes);
        if (Vacant.TryGetValue(room, out var vacant) && vacant.TryPop(out nint left)) return left;
        if (room < LargePage) return MapPages(room);
        nint all = MapPages(room + LargePage);
        if (all == 0) return 0;
        // A large page begins at a multiple of its size.
        nint start = (nint)(((nuint)all + LargePage - 1) / LargePage * LargePage);
        _ = ((delegate* unmanaged[Cdecl]<nint, nuint, int, int>)Advise)(start, room / LargePage * LargePage, UseLargePages);
        return start;
    }

    /// <summary>Returns the pages to the system, part by part, so that it never keeps the frames from other memory for long.</summary>
    public static void UnmapMemory(nint start, nuint bytes)
    {
        nuint room = RoomFor(bytes);
        for (nuint part = 0; part < room; part += LargePage) ForgetMemory(start + (nint)part, (nint)Math.Min(LargePage, room - part));
        Vacant.GetOrAdd(room, static _ => []).Push(start);
    }

    /// <summary>Rounds up by less than an eighth, so that pictures of similar sizes can follow each other.</summary>
    static nuint RoomFor(nuint bytes)
    {
        nuint step = Math.Max((nuint)Environment.SystemPageSize, BitOperations.RoundUpToPowerOf2(bytes) / 16);
        return (bytes + step - 1) / step * step;
    }

    /// <summary>
    /// Lets this thread wait for a free core when it wakes. Otherwise Linux may give it the one of the frames, although others are free. It gets as much time
    /// as before.
    /// </summary>
    static void NeverInterrupt()
    {
        int noPriority = 0;
        if (OperatingSystem.IsLinux() && Find("libc.so.6", "sched_setscheduler") is var set and not 0)
            _ = ((delegate* unmanaged[Cdecl]<int, int, int*, int>)set)(0, Batch, &noPriority);
    }

    static ulong[] FindCores()
    {
        var cores = new ulong[16];
        if (!OperatingSystem.IsLinux() || Find("libc.so.6", "sched_getaffinity") is not (var get and not 0)) return cores;
        fixed (ulong* first = cores) _ = ((delegate* unmanaged[Cdecl]<int, nuint, ulong*, int>)get)(0, (nuint)cores.Length * sizeof(ulong), first);
        return cores;
    }

    static nint MapPages(nuint bytes)
    {
        nint start = ((delegate* unmanaged[Cdecl]<nint, nuint, int, int, int, nint, nint>)Map)(0, bytes, ReadAndWrite, PrivateAndEmpty, -1, 0);
        return start == -1 ? 0 : start;
    }

    /// <summary>Sets an environment variable for the libraries; the platform keeps its own copy of them.</summary>
    static void SetVariable(string name, string value)
    {
        if (Find("libc.so.6", "setenv") is not (var set and not 0)) return;
        fixed (byte* nameText = Encoding.UTF8.GetBytes(name + '\0'), valueText = Encoding.UTF8.GetBytes(value + '\0'))
            _ = ((delegate* unmanaged[Cdecl]<byte*, byte*, int, int>)set)(nameText, valueText, 1);
    }

    static nint Find(string library, string function) =>
        NativeLibrary.TryLoad(library, out nint loaded) && NativeLibrary.TryGetExport(loaded, function, out nint found) ? found : 0;

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int IgnoreLostDisplay(nint display, nint refusal) => 0;

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void IgnoreError(nint file, int line, nint function, int error, nint format) { }
}
