using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Screens.Run;
using SkiaSharp;

namespace Mythloom.Tests.Screens;

/// <summary>
/// Draws every frame of a game and finds those that changed although no node has requested a redraw. A window would skip them, and the player would
/// see a stutter.
/// </summary>
public sealed class UnaskedChanges : IDisposable
{
    /// <summary>Accepted differences in colour values, in number and size: an icon that has stopped moving is drawn sharper.</summary>
    const int Few = 150, SmallStep = 24;

    readonly Headless _game;
    SKSurface _surface = CreateSurface();
    Vector2 _size = Stage.PixelSize;
    byte[] _last = [];

    public UnaskedChanges(Headless game) => (_game, game.Drawing) = (game, Look);

    /// <summary>The screens on which it happened, with the area that changed.</summary>
    public HashSet<string> Found { get; } = [];

    public int Frames { get; private set; }

    public int Painted { get; private set; }

    public void Dispose()
    {
        _game.Drawing = null;
        _surface.Dispose();
    }

    void Look()
    {
        bool isAsked = Repaint.IsAsked;
        Repaint.Begin();
        if (_size != Stage.PixelSize)
        {
            _surface.Dispose();
            (_surface, _size) = (CreateSurface(), Stage.PixelSize);
        }
        Stage.Draw(_surface.Canvas);
        using var pixels = _surface.PeekPixels();
        byte[] seen = pixels.GetPixelSpan().ToArray();
        Frames++;
        if (isAsked) Painted++;
        else if (seen.Length == _last.Length && !seen.AsSpan().SequenceEqual(_last) && AreaOf(seen, pixels.Width) is { } area)
            Found.Add($"{Screen?.Name}: {area}");
        _last = seen;
    }

    static SKSurface CreateSurface() => SKSurface.Create(new SKImageInfo((int)Stage.PixelSize.X, (int)Stage.PixelSize.Y));

    static Node? Screen => PopupController.instance?.TopPopup ?? RunScene.Current?.Views.currentView ?? (Node?)ViewController.instance?.currentView;

    SKRectI? AreaOf(byte[] seen, int width)
    {
        SKRectI area = new(int.MaxValue, int.MaxValue, 0, 0);
        int count = 0;
        for (int i = 0; i < seen.Length; i++)
        {
            if (Math.Abs(seen[i] - _last[i]) <= SmallStep) continue;
            int x = i / 4 % width, y = i / 4 / width;
            area = new(Math.Min(area.Left, x), Math.Min(area.Top, y), Math.Max(area.Right, x), Math.Max(area.Bottom, y));
            count++;
        }
        return count > Few ? area : null;
    }
}
