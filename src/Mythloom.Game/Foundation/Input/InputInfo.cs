using System.Numerics;

namespace Mythloom.Game.Foundation;

/// <summary>Shows the state of the press and the measures of the window above everything else, for debugging.</summary>
public sealed class InputInfo : Label
{
    const int AboveEverything = 10000;

    static InputInfo? _shown;

    InputInfo() : base(new(40))
    {
        Anchor = Anchor.TopLeft;
        Place = new(10, -10);
    }

    public static bool IsShown
    {
        get => _shown is { Alive: true };
        set
        {
            if (value == IsShown) return;
            if (value) _shown = Layers.Canvas(AboveEverything).Add(new InputInfo());
            else _shown!.Destroy();
        }
    }

    protected override void OnUpdate()
    {
        var window = Stage.PixelSize;
        Text = $"""
            {InputController.mousePosition}
            {InputController.HandEvent}
            current resolution : {window.X}/{window.Y}
            resolutionScaleFactor: {Exact(window / Stage.CanvasSize)}
            worldSpaceCanvasScale: {Layers.CanvasScale / Layers.WorldScale:F5}
            worldSpaceCanvasSize: {Exact(window / Layers.CanvasScale)}
            """;
    }

    static string Exact(Vector2 value) => value.ToString("F5");
}
