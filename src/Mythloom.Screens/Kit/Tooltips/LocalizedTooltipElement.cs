using Mythloom.Game.App;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Tooltips;

/// <summary>A tooltip entry in the player's language.</summary>
public class LocalizedTooltipElement : TooltipElement
{
    const string Title = "_kt";

    /// <summary>Called with the entries for keywords in this entry's own text.</summary>
    public Action<List<TooltipData>>? Found { get; init; }

    /// <summary>Header and content as one text, for screens that display it themselves.</summary>
    public static string GetLocalizedDes(TooltipData data) => data.header == "" ? data.ContentText : $"<#EB6E08>{data.HeaderText}</color>\n{data.ContentText}";

    public override void Init(TooltipData data)
    {
        var key = data.header.EndsWith(Title, StringComparison.Ordinal) ? Keywords.OnDark(data.header[..^Title.Length]) : null;
        Show(data.HeaderText, data.ContentText, key ?? Colour.Brass);
        if (Content.GetTooltipData() is { Count: > 0 } named) Found?.Invoke(named);
    }
}
