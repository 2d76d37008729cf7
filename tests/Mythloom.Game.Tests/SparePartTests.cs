using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

namespace Mythloom.Tests;

/// <summary>Checks that only <c>Mythloom.Spare</c> contains files that the game does not use.</summary>
public partial class SparePartTests
{
    /// <summary>
    /// Follows the names in the source from <c>Program.cs</c> to the files that declare them. A file in the result is to be deleted, or moved to
    /// <c>Mythloom.Spare</c> if it must stay.
    /// </summary>
    [Fact]
    public void The_game_uses_every_file()
    {
        string source = Path.GetFullPath(Path.Combine(Here(), "../../../src"));
        var files = Directory.GetFiles(source, "*.cs", SearchOption.AllDirectories).Select(file => Path.GetRelativePath(source, file).Replace('\\', '/'))
            .Where(file => !file.StartsWith("Mythloom.Spare/") && !file.Contains("/obj/") && !file.Contains("/bin/"))
            .ToDictionary(file => file, file => NotCode().Replace(File.ReadAllText(Path.Combine(source, file)), ""));
        var declaring = files.SelectMany(file => Declared(file.Value).Select(name => (Name: name, File: file.Key)))
            .ToLookup(entry => entry.Name, entry => entry.File);

        // The console finds its commands, and the runtime its initialisers, by their attributes.
        Queue<string> reached = new(files.Keys.Where(file => file.StartsWith("Mythloom/") || MarkedStart().IsMatch(files[file])));
        var unused = files.Keys.Except(reached).ToHashSet();
        while (reached.TryDequeue(out string? file))
        {
            foreach (string used in Word().Matches(files[file]).Select(word => word.Value).Distinct().SelectMany(name => declaring[name]))
                if (unused.Remove(used)) reached.Enqueue(used);
        }
        Assert.Empty(unused.Order());
    }

    /// <summary>The names by which other files can use this one: its types and extension members.</summary>
    static IEnumerable<string> Declared(string text)
    {
        foreach (Match type in OuterType().Matches(text))
        {
            yield return type.Groups[1].Value;
            if (type.Groups[1].Value.EndsWith("Attribute")) yield return type.Groups[1].Value[..^"Attribute".Length];
        }
        var members = ExtensionBlock().IsMatch(text) ? Member().Matches(text) : ExtensionMethod().Matches(text);
        foreach (Match member in members) yield return member.Groups[1].Value;
    }

    static string Here([CallerFilePath] string path = "") => path;

    /// <summary>Comments, namespaces, the directives that name only namespaces, and members of enumerations, which can be called like a screen.</summary>
    [GeneratedRegex(@"//.*|^(using|namespace) [\w.]+;|\b(View|Popup)Index\.\w+|^ +\w+( = -?\d+)?,\r?$", RegexOptions.Multiline)]
    private static partial Regex NotCode();

    [GeneratedRegex(@"\[(ModuleInitializer|Command)\b")]
    private static partial Regex MarkedStart();

    [GeneratedRegex(@"\b[A-Za-z_]\w*")]
    private static partial Regex Word();

    /// <summary>Types that are not nested stand at the beginning of a line.</summary>
    [GeneratedRegex(@"^(?:\[.*\] *)?(?:[a-z]+ )*(?:class|struct|interface|enum|record|delegate [^(]*?) ?\b(\w+)(?:<[^(]*>)?(?= *[(:;{\r\n]| where )",
        RegexOptions.Multiline)]
    private static partial Regex OuterType();

    [GeneratedRegex(@"\bextension *(<.*>)?\(")]
    private static partial Regex ExtensionBlock();

    [GeneratedRegex(@"\b(\w+)(?:<[^(]*>)?\(this ")]
    private static partial Regex ExtensionMethod();

    [GeneratedRegex(@"^\s+(?:public|internal) .*?\b(\w+)(?:<[^(]*>)?(?= *(?:\(|=>|\{|$))", RegexOptions.Multiline)]
    private static partial Regex Member();
}
