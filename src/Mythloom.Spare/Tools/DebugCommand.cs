namespace Mythloom.Spare;

/// <summary>A command as an object, for tools that create their commands at run time. The console's own commands are members with an attribute.</summary>
public class DebugCommandBase
{
    /// <summary>Called with the format and the help line of every command that is created.</summary>
    public static Action<string, string>? onInit;

    public DebugCommandBase(string id, string des, string format)
    {
        this.id = id;
        this.des = des;
        this.format = format;
        onInit?.Invoke(format, $"{format} - {des}");
    }

    public string id { get; }

    public string des { get; }

    public string format { get; }
}

public sealed class DebugCommand(string id, string des, string format, Action? action) : DebugCommandBase(id, des, format)
{
    public void Invoke() => action?.Invoke();
}

public sealed class DebugCommand<T1>(string id, string des, string format, Action<T1>? action) : DebugCommandBase(id, des, format)
{
    public void Invoke(T1 first) => action?.Invoke(first);
}

public sealed class DebugCommand<T1, T2>(string id, string des, string format, Action<T1, T2>? action) : DebugCommandBase(id, des, format)
{
    public void Invoke(T1 first, T2 second) => action?.Invoke(first, second);
}

public sealed class DebugCommand<T1, T2, T3>(string id, string des, string format, Action<T1, T2, T3>? action) : DebugCommandBase(id, des, format)
{
    public void Invoke(T1 first, T2 second, T3 third) => action?.Invoke(first, second, third);
}
