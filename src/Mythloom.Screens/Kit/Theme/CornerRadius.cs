namespace Mythloom.Screens.Theme;

/// <summary>Radii of the concave corners of surfaces.</summary>
public static class CornerRadius
{
    public const float Tag = 7, Button = 12, Card = 16, Panel = 18, Popup = 24;
}
