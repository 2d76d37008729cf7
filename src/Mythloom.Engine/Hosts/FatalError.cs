using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Mythloom.Engine;

/// <summary>
/// Reports an error that ends the game: in the terminal, in the log, and in a message of the system, since most players see neither of the others. Needs no
/// window, and no other library of the game.
/// </summary>
public static unsafe partial class FatalError
{
    const uint ErrorSign = 0x10;

    /// <param name="title">The title of the window.</param>
    /// <param name="error">What happened.</param>
    /// <param name="isUnattended">Shows no message, because nobody would close it.</param>
    public static void Report(string title, Exception error, bool isUnattended)
    {
        Log.Exception(error, "The game cannot go on");
        string text = "The game cannot go on.\n\n" + ReasonOf(error), folder = Preferences.FolderOf(title);
        // The log of this run is open as long as the folder belongs to it.
        if (Preferences.Folder == folder || TryWriteLog(folder, error)) text += $"\n\nThe log is {LogFile.PathIn(folder)}";
        else Console.Error.WriteLine(text);
        if (!isUnattended) Show(title, text);
    }

    /// <summary>For an error before the log of this run was open. False if another running game writes its log there.</summary>
    internal static bool TryWriteLog(string folder, Exception error)
    {
        try
        {
            using PreferenceFile claim = new(folder);
            using var log = LogFile.In(folder);
            log.Write(error is NoWindowException ? new(LogLevel.Error, error.Message, null) : new(LogLevel.Exception, "The game cannot go on", error));
            return true;
        }
        catch (PreferencesInUseException)
        {
            return false;
        }
    }

    /// <summary>What the player can understand of an error.</summary>
    public static string ReasonOf(Exception error) => error switch
    {
        TypeInitializationException or AggregateException when error.InnerException is { } cause => ReasonOf(cause),
        TypeLoadException or BadImageFormatException or FileLoadException or FileNotFoundException or DirectoryNotFoundException =>
            "Files of the game are missing or damaged. Please install or copy the game again.",
        _ => error.Message,
    };

    static void Show(string title, string text)
    {
        try
        {
            if (ShowWithSdl(title, text)) return;
        }
        catch (Exception error) when (error is TypeLoadException or BadImageFormatException or IOException)
        {
            // SDL itself is missing or damaged.
        }
        if (OperatingSystem.IsWindows()) ShowOnWindows(0, text, title, ErrorSign);
        else if (OperatingSystem.IsLinux()) ShowWithProgram(title, text);
    }

    static bool ShowWithSdl(string title, string text) => SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, text, null);

    /// <summary>Linux has no message of its own, but most desktops bring a program for it.</summary>
    static void ShowWithProgram(string title, string text)
    {
        string[][] commands =
        [
            ["zenity", "--error", "--no-markup", "--title", title, "--text", text],
            ["kdialog", "--title", title, "--error", text],
            ["xmessage", "-center", text],
        ];
        foreach (string[] command in commands)
        {
            try
            {
                using var message = Process.Start(command[0], command[1..]);
                message.WaitForExit();
                return;
            }
            catch (Win32Exception)
            {
                // It is not installed.
            }
        }
    }

    [LibraryImport("user32", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int ShowOnWindows(nint owner, string text, string title, uint kind);
}
