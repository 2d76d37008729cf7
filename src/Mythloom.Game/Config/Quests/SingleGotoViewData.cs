namespace Mythloom.Game.Config;

/// <summary>Where a "go" button leads.</summary>
public sealed class SingleGotoViewData(SingleGotoViewType type, List<int> listParam)
{
    public readonly SingleGotoViewType type = type;
    public readonly List<int> listParam = listParam;

    /// <summary>Reads "type=number~number"; the type by name or number.</summary>
    public static SingleGotoViewData FromString(string text)
    {
        string[] parts = text.Split('=');
        return new(Enum.Parse<SingleGotoViewType>(parts[0]), parts[1] == "" ? [] : [.. parts[1].Split('~').Select(int.Parse)]);
    }
}

/// <summary>One target of a "go" button.</summary>
public class JsonConverterSingleGotoViewData : CellConverter
{
    protected override object Read(string text, Type type, Action<string> report) => SingleGotoViewData.FromString(text);
}
