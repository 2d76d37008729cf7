namespace Mythloom.Screens.Theme;

/// <summary>Radius of the punch that bites the corners out of a surface.</summary>
public static class Bite
{
    public const float Tag = 7, Button = 12, Card = 16, Panel = 18, Popup = 24;
}
