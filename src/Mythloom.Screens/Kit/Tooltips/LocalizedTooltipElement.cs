using Mythloom.Game.App;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Tooltips;

/// <summary>A tooltip entry in the player's language.</summary>
public class LocalizedTooltipElement : TooltipElement
{
    const string Title = "_kt";

    /// <summary>Words on so many cards that they are known after the first battles.</summary>
    static readonly HashSet<string> Common =
        ["physical_power", "magical_power", "elemental_power", "amplify_block", "amplify_healing", "block", "health", "mana", "consume"];

    /// <summary>Called with the entries for keywords in this entry's own text.</summary>
    public Action<List<TooltipData>>? Found { get; init; }

    /// <summary>Whether common words are shown as small notes.</summary>
    public bool HasNotes { get; set; }

    /// <summary>Header and content as one text, for screens that display it themselves.</summary>
    public static string GetLocalizedDes(TooltipData data) =>
        data.header == "" ? data.ContentText : Texts.Compose($"<#EB6E08>{data.HeaderText}</color>\n{data.ContentText}");

    public override void Init(TooltipData data)
    {
        string word = data.header.EndsWith(Title, StringComparison.Ordinal) ? data.header[..^Title.Length] : "";
        var key = (word.Length > 0 ? Keywords.OnDark(word) : null) ?? Colour.Brass;
        if (HasNotes && (data.IsNote || Common.Contains(word))) ShowNote(data.IsNote ? "" : data.HeaderText, data.ContentText, key);
        else Show(data.HeaderText, data.ContentText, key);
        if (Content.GetTooltipData() is { Count: > 0 } named) Found?.Invoke(named);
    }
}
