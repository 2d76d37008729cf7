/*
 * Shows one figure by its skin number, fitted to a given room, and restarts its entrance each time
 * Show is called.
 */
using System.Numerics;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Mirages;

/// <summary>A figure that fades and slides in, scaled down to fit its space. The pivot is at its feet.</summary>
public sealed class StandingFigure : Node
{
    const float Slide = 120;
    const double Fading = .3, Sliding = .2;

    readonly Figure _figure = new() { Anchor = Anchor.Bottom };

    public StandingFigure(Vector2 room, bool looksLeft = false)
    {
        Size = room;
        Pivot = Anchor.Bottom;
        Blocks = false;
        _figure.LooksLeft = looksLeft;
        Add(_figure);
    }

    public void Show(int skin)
    {
        // An entrance still running would work against the new one.
        Tweens.Kill(_figure);
        _figure.Clear();
        if (_figure.SetupGraphic(skin))
        {
            // The smaller ratio wins, so neither side overflows: 720 high and 600 wide in a room
            // of 440 by 360 gives min(.5, .73) = .5. Small figures are enlarged the same way.
            var (from, to) = _figure.Drawn;
            _figure.Scale = new(Math.Min(Height / to.Y, Width / (to.X - from.X)));
        }
        else
        {
            Log.Error($"Cannot find anim for {skin}");
        }
        (_figure.Alpha, _figure.Place) = (0, new(Slide, 0));
        _figure.TweenAlpha(1, Fading);
        _figure.TweenPlaceX(0, Sliding);
    }
}
