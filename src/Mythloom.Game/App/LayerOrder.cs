namespace Mythloom.Game.App;

/// <summary>The drawing order of the canvases, by number.</summary>
public static class LayerOrder
{
    /// <summary>The scene of a running mode: its place and figures.</summary>
    public const int Stage = -10;

    public const int Views = 0;

    /// <summary>The views of a running mode: battle, choices, merchants.</summary>
    public const int RunViews = 10;

    /// <summary>Damage numbers and short words above a battle.</summary>
    public const int FloatingTexts = 15;

    public const int Popups = 20;
    public const int Tooltips = 30;
    /// <summary>The overlay of the tutorials.</summary>
    public const int Lessons = 35;

    public const int Toasts = 40;

    /// <summary>Covers everything while a scene changes.</summary>
    public const int Loading = 50;

    /// <summary>The question before the game ends. The window's close button works at any time.</summary>
    public const int LastQuestion = 55;

    public const int Console = 60;
}
