namespace Mythloom.Screens.Theme;

/// <summary>Standard distances between elements.</summary>
public static class Space
{
    public const float Hair = 4, Small = 8, Medium = 12, Large = 16, Wide = 24, Huge = 40;
}
