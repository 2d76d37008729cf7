using System.Diagnostics.Tracing;
using System.Reflection;

namespace Mythloom.Benchmarks;

/// <summary>Records which methods are compiled on the thread that created it, in their order.</summary>
sealed class CompiledMethods : EventListener
{
    const string Runtime = "Microsoft-Windows-DotNETRuntime", Compiled = "MethodLoadVerbose";

    const EventKeywords Compiling = (EventKeywords)0x10;

    const BindingFlags Hidden = BindingFlags.Static | BindingFlags.Instance | BindingFlags.NonPublic;

    /// <summary>Turns the runtime's own number of a method into the method. The public way refuses generic types.</summary>
    static readonly MethodInfo
        InfoOf = typeof(RuntimeMethodHandle).GetMethod("GetMethodInfo", Hidden)!,
        MethodOf = typeof(object).Assembly.GetType("System.RuntimeType")!.GetMethod("GetMethodBase", Hidden, [InfoOf.ReturnType])!;

    readonly long _thread = CurrentThread;
    readonly List<nint> _methods = [];

    /// <summary>The number that the system gives to this thread.</summary>
    static long CurrentThread => long.Parse(Path.GetFileName(File.ResolveLinkTarget("/proc/thread-self", returnFinalTarget: false)!.FullName));

    /// <summary>A type and the names of its methods in each line, separated by tabs. The types of a generic method follow its name.</summary>
    public IEnumerable<string> Lines()
    {
        OrderedDictionary<string, List<string>> types = [];
        lock (_methods)
        {
            foreach (nint number in _methods)
            {
                // Code that was written at run time has no type.
                if (MethodOf.Invoke(null, [InfoOf.Invoke(RuntimeMethodHandle.FromIntPtr(number), null)]) is not MethodBase { DeclaringType: { } type } method)
                    continue;
                if (IsOurs(type)) continue;
                Type[] arguments = method.IsGenericMethod ? method.GetGenericArguments() : [];
                if (arguments.Any(IsOurs)) continue;
                types.TryAdd(NameOf(type), []);
                types[NameOf(type)].Add(string.Join(';', arguments.Select(NameOf).Prepend(method.Name)));
            }
        }
        return types.Select(static type => string.Join('\t', type.Value.Distinct().Prepend(type.Key)));
    }

    protected override void OnEventSourceCreated(EventSource source)
    {
        if (source.Name == Runtime) EnableEvents(source, EventLevel.Verbose, Compiling);
    }

    protected override void OnEventWritten(EventWrittenEventArgs written)
    {
        if (written.EventName?.StartsWith(Compiled, StringComparison.Ordinal) != true || written.OSThreadId != _thread) return;
        lock (_methods) _methods.Add((nint)(ulong)written.Payload![0]!);
    }

    /// <summary>Whether it belongs to the benchmarks or to the players of the tests, which the game lacks.</summary>
    static bool IsOurs(Type type) =>
        type.Assembly == typeof(CompiledMethods).Assembly || type.Assembly == typeof(Tests.Screens.PointerPlayer).Assembly
        || (type.IsGenericType && type.GetGenericArguments().Any(IsOurs));

    /// <summary>The full name with assemblies, but without their versions.</summary>
    static string NameOf(Type type)
    {
        string assembly = type.Assembly == typeof(object).Assembly ? "" : $", {type.Assembly.GetName().Name}";
        if (!type.IsGenericType) return type.FullName + assembly;
        string arguments = string.Join(',', type.GetGenericArguments().Select(static argument => $"[{NameOf(argument)}]"));
        return $"{type.GetGenericTypeDefinition().FullName}[{arguments}]{assembly}";
    }
}
