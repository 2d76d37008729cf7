using System.Collections.Concurrent;

namespace Mythloom.Game.Foundation;

/// <summary>The members of enumerations in authored text: by name or by number.</summary>
public static class MemberNames
{
    static readonly ConcurrentDictionary<Type, Dictionary<string, int>> Known = [];

    /// <summary>The number of a member. An unknown name throws, and the message tells the nearest one.</summary>
    public static int Read(Type members, string text)
    {
        if (int.TryParse(text, out int number) || TryFind(members, text, out number)) return number;
        throw new FormatException($"\"{text}\" is no {members.Name}; the nearest is \"{Nearest(text, Of(members).Keys)}\"");
    }

    public static bool TryFind(Type members, string name, out int number) => Of(members).TryGetValue(name, out number);

    static Dictionary<string, int> Of(Type members) => Known.GetOrAdd(members, static type =>
        Enum.GetValues(type).Cast<object>().DistinctBy(member => $"{member}").ToDictionary(member => $"{member}", Convert.ToInt32));

    static string Nearest(string text, IEnumerable<string> names) => names.MinBy(name => Distance(text.ToLowerInvariant(), name.ToLowerInvariant()))!;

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
}
