namespace Mythloom.Screens;

/// <summary>The way into the game: everything that has to stand before the player sees the first screen.</summary>
public static class Opening
{
    public static void Start()
    {
    }
}
