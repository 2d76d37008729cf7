using System.Collections.Concurrent;
using System.Text.RegularExpressions;

namespace Mythloom.Game.Foundation;

/// <summary>The members of enumerations in authored text: by name or by number. An unknown name throws, and the message tells the nearest one.</summary>
public static partial class MemberNames
{
    /// <summary>Of an enumeration with more members, a message tells only the nearest.</summary>
    const int MostListed = 12;

    static readonly ConcurrentDictionary<Type, Dictionary<string, int>> Known = [];

    /// <summary>The number of a member.</summary>
    public static int Read(Type members, string text) =>
        int.TryParse(text, out int number) || TryFind(members, text, out number) ? number : throw new FormatException(Unknown(members, text));

    /// <summary>The member itself.</summary>
    public static object Parse(Type members, string text, bool ignoreCase = false) =>
        Enum.TryParse(members, text, ignoreCase, out object? member) ? member : throw new ArgumentException(Unknown(members, text));

    /// <summary>The same text with numbers in place of all names.</summary>
    public static string ToNumbers(Type members, string text) => Name().Replace(text, name => $"{Read(members, name.Value)}");

    public static bool TryFind(Type members, string name, out int number) => Of(members).TryGetValue(name, out number);

    /// <summary>The name that differs from a text in the fewest letters.</summary>
    public static string Nearest(IEnumerable<string> names, string text) =>
        names.MinBy(name => Distance(text.ToLowerInvariant(), name.ToLowerInvariant()))!;

    public static string Nearest(Type members, string text) => Nearest(Of(members).Keys, text);

    static Dictionary<string, int> Of(Type members) => Known.GetOrAdd(members, static type =>
    {
        // Both lists have the same order. Formatting each member instead would take several times as long.
        string[] names = Enum.GetNames(type);
        var numbers = Enum.GetValuesAsUnderlyingType(type);
        Dictionary<string, int> known = new(names.Length);
        for (int i = 0; i < names.Length; i++) known.Add(names[i], Convert.ToInt32(numbers.GetValue(i)));
        return known;
    });

    static string Unknown(Type members, string text)
    {
        if (text.Trim() == "") return $"a {members.Name} is missing";
        string nearest = Nearest(members, text);
        bool isMisspelt = Distance(text.ToLowerInvariant(), nearest.ToLowerInvariant()) <= text.Length / 2;
        return isMisspelt || Of(members).Count > MostListed
            ? $"\"{text}\" is no {members.Name}; the nearest is \"{nearest}\""
            : $"\"{text}\" is no {members.Name}; there are {string.Join(", ", Of(members).Keys)}";
    }

    /// <summary>How many letters must be added, removed or replaced to turn one word into the other.</summary>
    static int Distance(string a, string b)
    {
        int[] former = [.. Enumerable.Range(0, b.Length + 1)];
        for (int i = 0; i < a.Length; i++)
        {
            int[] row = new int[b.Length + 1];
            row[0] = i + 1;
            for (int j = 0; j < b.Length; j++) row[j + 1] = Math.Min(Math.Min(row[j], former[j + 1]) + 1, former[j] + (a[i] == b[j] ? 0 : 1));
            former = row;
        }
        return former[^1];
    }

    [GeneratedRegex(@"\b[A-Za-z_]\w*")]
    private static partial Regex Name();
}
