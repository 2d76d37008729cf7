using System.Collections;
using System.Runtime.InteropServices;

namespace Mythloom.Benchmarks;

/// <summary>
/// Settings of the runtime with which simulated players are a third faster. In a window they would cost frames, and a process only takes them at its start.
/// </summary>
static partial class QuickRuntime
{
    static readonly (string Name, string Value)[] Settings =
    [
        ("DOTNET_TieredPGO", "1"),
        // Otherwise the runtime waits for a moment without new code before it optimises what it has measured, and runs always have new code.
        ("DOTNET_TC_CallCountingDelayMs", "0"),
        // Calls until a method is measured. With the usual 30, most of the time goes into measuring and compiling what hardly matters.
        ("DOTNET_TC_CallCountThreshold", "0x1000"),
        // Otherwise each new piece of machine code is written through a second mapping of its memory.
        ("DOTNET_EnableWriteXorExecute", "0"),
        // In bytes: the short-lived objects of a hundred battles, instead of those of twelve, between two collections.
        ("DOTNET_GCgen0size", "0x2000000"),
    ];

    /// <summary>Starts this program again in the same process, unless it has the settings.</summary>
    public static void Take(string[] args)
    {
        if (!OperatingSystem.IsLinux() || Settings.All(static setting => Environment.GetEnvironmentVariable(setting.Name) != null)) return;
        foreach (var (name, value) in Settings) Environment.SetEnvironmentVariable(name, value);
        var variables = Environment.GetEnvironmentVariables().Cast<DictionaryEntry>().Select(static variable => $"{variable.Key}={variable.Value}");
        string program = Environment.ProcessPath!;
        // Only returns if it fails, and then the program goes on as it is.
        _ = Execute(program, [program, .. args, null], [.. variables, null]);
    }

    [LibraryImport("libc", EntryPoint = "execve", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int Execute(string path, string?[] arguments, string?[] variables);
}
