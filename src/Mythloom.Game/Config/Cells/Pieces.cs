namespace Mythloom.Game.Config;

/// <summary>The parts of one entry of a cell. A required part that is missing, or is not a number, makes the cell invalid.</summary>
public readonly struct Pieces(string text, char divider)
{
    readonly string[] _parts = text.Split(divider);

    public int Count => _parts.Length;

    public string Text(int i) => i < Count ? _parts[i] : throw new FormatException($"\"{text}\" has no part {i + 1}");

    public string Text(int i, string absent) => i < Count ? _parts[i] : absent;

    public int Whole(int i) => Whole(Text(i));

    public int Whole(int i, int absent) => i < Count ? Whole(i) : absent;

    /// <summary>The number of a member of an enumeration, which stands there by name or number.</summary>
    public int Member(int i, Type members) => MemberNames.Read(members, Text(i));

    public int Member(int i, Type members, int absent) => i < Count ? Member(i, members) : absent;

    public float Decimal(int i) => Decimal(Text(i));

    public float Decimal(int i, float absent) => i < Count ? Decimal(i) : absent;

    /// <summary>A part that holds several numbers, with commas between them.</summary>
    public List<float> Decimals(int i) => [.. Text(i).Split(',').Select(Decimal)];

    public List<int> Wholes(int i) => [.. Text(i).Split(',').Select(Whole)];

    static int Whole(string text) => int.TryParse(text, out int number) ? number : throw new FormatException($"\"{text}\" is no whole number");

    static float Decimal(string text) => float.TryParse(text, out float number) ? number : throw new FormatException($"\"{text}\" is no number");
}
