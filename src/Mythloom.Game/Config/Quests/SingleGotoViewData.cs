namespace Mythloom.Game.Config;

/// <summary>Where a "go" button leads.</summary>
public sealed class SingleGotoViewData(SingleGotoViewType type, List<int> listParam)
{
    public readonly SingleGotoViewType type = type;
    public readonly List<int> listParam = listParam;

    /// <summary>Reads "type=number~number"; the type by name or number.</summary>
    public static SingleGotoViewData FromString(string text)
    {
        Pieces parts = new(text, '=');
        return new(Enum.Parse<SingleGotoViewType>(parts.Text(0)), [.. parts.Text(1).Split('~', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)]);
    }
}

public class JsonConverterSingleGotoViewData() : EntryConverter<SingleGotoViewData>(SingleGotoViewData.FromString);
