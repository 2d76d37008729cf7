namespace Mythloom.Game.Config;

/// <summary>Where a "go" button leads.</summary>
public sealed class SingleGotoViewData(SingleGotoViewType type, List<int> listParam)
{
    public readonly SingleGotoViewType type = type;
    public readonly List<int> listParam = listParam;

    /// <summary>Reads "type=number~number"; the type, and the view or popup that it leads to, by name or number.</summary>
    public static SingleGotoViewData FromString(string text)
    {
        Pieces parts = new(text, '=');
        var type = (SingleGotoViewType)MemberNames.Parse(typeof(SingleGotoViewType), parts.Text(0));
        string numbers = type switch
        {
            SingleGotoViewType.GOTO_VIEW => MemberNames.ToNumbers(typeof(ViewIndex), parts.Text(1)),
            SingleGotoViewType.OPEN_POPUP => MemberNames.ToNumbers(typeof(PopupIndex), parts.Text(1)),
            _ => parts.Text(1),
        };
        return new(type, [.. numbers.Split('~', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)]);
    }
}

public class JsonConverterSingleGotoViewData() : EntryConverter<SingleGotoViewData>(SingleGotoViewData.FromString);
