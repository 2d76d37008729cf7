namespace Mythloom.Screens.Theme;

/// <summary>Distances between things.</summary>
public static class Space
{
    public const float Hair = 4, Small = 8, Medium = 12, Large = 16, Wide = 24, Huge = 40;
}

/// <summary>Radius of the punch that bites the corners out of a surface.</summary>
public static class Bite
{
    public const float Tag = 7, Button = 12, Card = 16, Panel = 18, Popup = 24;
}
