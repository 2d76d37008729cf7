namespace Mythloom.Game.App;

/// <summary>How much a button stands out.</summary>
public enum ButtonType
{
    /// <summary>The main action.</summary>
    CTA = 0,

    Tier1 = 1,

    /// <summary>Leads to a free gift.</summary>
    WatchAds = 2,

    Tier0 = 3,
}

/// <summary>A button of a popup. Its title is an entry of the general texts; for any type other than text, it is the title itself.</summary>
public sealed record ButtonData(
    string title, ButtonType buttonType, Action? action = null, TooltipData.TooltipType titleLocalizeType = TooltipData.TooltipType.Text);
