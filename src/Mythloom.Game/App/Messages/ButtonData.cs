namespace Mythloom.Game.App;

/// <summary>How loud a button is.</summary>
public enum ButtonType
{
    /// <summary>The one that says what to do next.</summary>
    CTA = 0,

    Tier1 = 1,

    /// <summary>Leads to a free gift.</summary>
    WatchAds = 2,

    Tier0 = 3,
}

/// <summary>A button of a popup. Its title is an entry of the general texts, or with any other type than a text the words themselves.</summary>
public sealed record ButtonData(
    string title, ButtonType buttonType, Action? action = null, TooltipData.TooltipType titleLocalizeType = TooltipData.TooltipType.Text);
