using System.Reflection;
using System.Runtime.CompilerServices;
using Mythloom.Game.App;

namespace Mythloom.Screens;

/// <summary>
/// Compiles on another thread what a frame would otherwise have to compile when it is first used. A build contains the machine code of nearly everything. It
/// lacks generic code of the platform, such as the dictionary of one of the game's enumerations. Two lists name what the frames need of it. They take 5 to 8 ms
/// off the longest frames of the title and a battle, and more than half of the one that opens the choice of modes. After many new screens, the benchmark
/// "first-use" writes them anew.
/// </summary>
public static class FirstUse
{
    const string ForTitle = "FirstUse.Title.txt", Later = "FirstUse.txt";

    const BindingFlags Declared = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>Set by the benchmark that writes the list.</summary>
    public static bool IsOff { get; set; }

    /// <summary>What is needed until the title screen is open.</summary>
    public static void CompileForTitle() => CompileList(ForTitle);

    /// <summary>What is needed later. The game's own code comes first, since other screens are about to be created.</summary>
    public static void Compile()
    {
        if (IsOff) return;
        foreach (var type in (Type[])[typeof(FirstUse), typeof(BootLoader), typeof(Node)])
            MachineCode.Connect(type.Assembly, without: ["Mythloom.Game.Server", "Mythloom.Game.Maps.Island"]);
        CompileList(Later);
    }

    static void CompileList(string name)
    {
        if (IsOff) return;
        using StreamReader list = new(typeof(FirstUse).Assembly.GetManifestResourceStream(name)!);
        while (list.ReadLine() is { } line) Compile(line);
    }

    /// <param name="line">A type and its methods, separated by tabs. The types of a generic method follow its name.</param>
    static void Compile(string line)
    {
        string[] parts = line.Split('\t');
        if (Type.GetType(parts[0]) is not { } type) return;
        var methods = type.GetMembers(Declared).OfType<MethodBase>().ToLookup(static method => method.Name);
        foreach (string entry in parts.Skip(1))
        {
            SpareCores.StandBack();
            string[] names = entry.Split(';');
            Type?[] types = [.. names.Skip(1).Select(Type.GetType)];
            if (types.Contains(null)) continue;
            foreach (var method in methods[names[0]]) Compile(method, types!);
        }
    }

    /// <summary>Does nothing if another overload is meant.</summary>
    static void Compile(MethodBase method, Type[] types)
    {
        if (method.IsAbstract || (method.IsGenericMethod ? method.GetGenericArguments().Length : 0) != types.Length) return;
        try
        {
            if (method is MethodInfo { IsGenericMethod: true } generic) method = generic.MakeGenericMethod(types);
            // A virtual method is only compiled once it has an address.
            method.MethodHandle.GetFunctionPointer();
            Type[] all = [.. method.DeclaringType!.GetGenericArguments(), .. types];
            RuntimeHelpers.PrepareMethod(method.MethodHandle, [.. all.Select(static type => type.TypeHandle)]);
        }
        catch (Exception failure) when (failure is ArgumentException or InvalidOperationException or NotSupportedException or TypeLoadException)
        {
            // The list is older than the code. The frame compiles what it needs.
        }
    }
}
