using System.Reflection;

namespace Mythloom.Game.Debugging;

/// <summary>Runs typed lines as calls of the members with a <see cref="CommandAttribute"/> in the given assemblies.</summary>
public sealed class CommandLine
{
    const BindingFlags Declared = BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.Instance;
    const string Help = "help";

    /// <summary>A name can have several forms, which differ in the number of arguments.</summary>
    readonly SortedDictionary<string, List<CommandForm>> _commands = new(StringComparer.OrdinalIgnoreCase);

    public CommandLine(params Assembly[] assemblies) : this(assemblies.SelectMany(assembly => assembly.GetTypes())) { }

    public CommandLine(IEnumerable<Type> types)
    {
        foreach (var member in types.SelectMany(type => type.GetMembers(Declared).OrderBy(member => member.MetadataToken)))
        {
            if (member.GetCustomAttribute<CommandAttribute>(inherit: false) is not { } command) continue;
            if (!_commands.TryGetValue(command.Name, out var forms)) _commands[command.Name] = forms = [];
            foreach (var form in CommandForm.Of(member))
            {
                if (forms.Exists(known => known.Parameters.Length == form.Parameters.Length))
                    Log.Warning($"The command \"{command.Name}\" is declared twice; {member.DeclaringType!.Name}.{member.Name} is ignored.");
                else forms.Add(form);
            }
        }
    }

    public IEnumerable<string> Names => _commands.Keys;

    /// <summary>Returns the output for the console: the result, or a line that explains why nothing was done. Empty if the command has no result.</summary>
    public string Run(string line)
    {
        if (CommandArguments.Split(line) is not [string name, .. var words]) return "";
        if (name.Equals(Help, StringComparison.OrdinalIgnoreCase)) return Describe(words.FirstOrDefault() ?? "");
        if (!_commands.TryGetValue(name, out var forms)) return $"Unknown command \"{name}\". Type {Help} for a list.";
        if (forms.Find(form => form.Takes(words.Length)) is not { } form) return $"Wrong number of arguments. Use: {Usage(name)}";
        try
        {
            // The handle of a subscription is of no use as output.
            return form.Invoke(words) is { } result and not IDisposable ? $"{result}" : "";
        }
        catch (FormatException wrong)
        {
            return $"{wrong.Message.ReplaceLineEndings(" ")} Use: {Usage(name)}";
        }
        catch (Exception failure)
        {
            return $"{name} failed: {failure.Message.ReplaceLineEndings(" ")}";
        }
    }

    /// <summary>Completes the beginning of a name up to the point where the matching names differ.</summary>
    public string Complete(string beginning) =>
        Names.Where(name => name.StartsWith(beginning, StringComparison.OrdinalIgnoreCase)).DefaultIfEmpty(beginning)
            .Aggregate((a, b) => a[..Math.Max(beginning.Length, a.AsSpan().CommonPrefixLength(b))]);

    string Describe(string filter) => string.Join('\n', Names.Where(name => name.Contains(filter, StringComparison.OrdinalIgnoreCase)).Select(Usage));

    string Usage(string name) => string.Join(" | ", _commands[name].Select(form => string.Join(' ', form.Parameters.Select(p => p.ToString()).Prepend(name))));
}
